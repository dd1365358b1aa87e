global using System.Numerics;
global using Zelk.Engine;
global using Baccarat_GamePrizeInfo = BetGameModule.TablePrize;
global using Baccarat_PokerRank = BetGameModule.Suit;
global using BaccaratBetTipsData = BetGameModule.SeatStakes;
global using BaccaratHistoryNormalGroup = BetGameModule.RoadColumn;
global using BET_PRIZE_STRUCT_DATA = BetGameModule.TablePrize;
global using DragonTiger_PokerRank = BetGameModule.Suit;
global using DragonTigerBetTipsData = BetGameModule.SeatStakes;
global using DragonTigerHistoryNormalGroup = BetGameModule.RoadColumn;
global using IntDimensional = BetGameModule.Kantivo_MinesweeperMachine.IntDimensional;
global using LambericPrizeData = BetGameModule.TablePrize;
global using LambericWheelWinItem = BetGameModule.LampItem;
global using NiuNiuPokerRank = BetGameModule.Suit;
global using Note = Zelk.Engine.Tone; // the game has another Tone, that of its buttons
global using Reserved = BetGameModule.Kantivo_MinesweeperMachine.Reserved;
global using Roulette_GamePrizeInfo = BetGameModule.TablePrize;
global using RouletteBetTipsData = BetGameModule.SeatStakes;
