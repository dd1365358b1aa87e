global using System.Numerics;
global using Zelk.Engine;
global using SlotModule_SymbolAttachData = SlotModule.SlotModule_SymbolAttachParameter.SlotModule_SymbolAttachData;
