global using SlotModule.Tests;
global using Zelk.Game.Tests;
