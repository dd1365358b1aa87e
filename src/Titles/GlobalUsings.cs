global using System.Numerics;
global using Zelk.Engine;
// What the reels within a ring show, by the names of the titles that have one.
global using Brisvane_SlotModule_ReelRank = SlotModule.SlotModule_ReelRank;
global using Brisvane_SlotModule_SymbolAndAttachementRank = SlotModule.SlotModule_SymbolAndAttachementRank;
global using InGame_Jackpot = SlotModule.TitlePool; // jackpots at a machine, by the names of those who show them
global using InGame_JackpotMagnification = SlotModule.PoolLimit;
global using KELNOVARListenSymbolRankStruct = SlotModule.ListenSymbolRankStruct; // what the gym waits for
global using KELNOVARSymbolRankAudioClipPair = SlotModule.SymbolRankAudioClipPair;
global using Lotravi_SlotModule_ReelRank = SlotModule.SlotModule_ReelRank;
global using Lotravi_SlotModule_SymbolAndAttachementRank = SlotModule.SlotModule_SymbolAndAttachementRank;
global using Mapesco_SlotModule_ReelRank = SlotModule.SlotModule_ReelRank;
global using Mapesco_SlotModule_SymbolAndAttachementRank = SlotModule.SlotModule_SymbolAndAttachementRank;
global using Note = Zelk.Engine.Tone; // the game has another Tone, that of its buttons
global using Ondravel_Jackpot = SlotModule.TitlePool;
global using Ondravel_JackpotMagnification = SlotModule.PoolLimit;
global using ReelRank = SlotModule.SlotModule_ReelRank; // older machines call it so, and the next ones, too
global using SlotModule_SymbolAttachData = SlotModule.SlotModule_SymbolAttachParameter.SlotModule_SymbolAttachData;
global using SymbolAndAttachementRank = SlotModule.SlotModule_SymbolAndAttachementRank;
global using SymbolIdentity = SlotModule.SlotModule_SymbolIdentity;
global using SymbolRank = SlotModule.SlotModule_SymbolRank;
global using WheelSymbolIdentity = SlotModule.SlotModule_WheelSymbolIdentity;
