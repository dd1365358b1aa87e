global using System.Numerics;
global using Zelk.Engine;
global using Note = Zelk.Engine.Tone; // the game has another Tone, that of its buttons
global using Baccarat_PokerRank = BetGameModule.Suit;
