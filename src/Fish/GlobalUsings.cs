global using System.Numerics;
global using static ShotResultResponse.ActionType;
global using Zelk.Engine;
global using Zelk.Sheets;
global using Game = Zelk.Sheets.Game;
global using Note = Zelk.Engine.Tone;
