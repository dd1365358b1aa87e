global using System.Numerics;
global using Zelk.Engine;
global using Note = Zelk.Engine.Tone; // the game has another Tone, that of its buttons
global using SlotModule_SymbolAttachData = SlotModule.SlotModule_SymbolAttachParameter.SlotModule_SymbolAttachData;
