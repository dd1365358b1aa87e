/// <summary>Lets developers see wheels that no server has sent.</summary>
static class WheelTools
{
    public static void Build(SceneObject scene, LuckyWheelManager wheels, WheelBoard board)
    {
        (string Emoji, Action Try)[] tools = [("🧪", () =>
            {
                wheels.SetFakeData();
                wheels.SetPrizeItem();
            }), ("🐂", () => wheels.BulltoClick(isBig: true)), ("📋", board.Request.Test), ("💬", wheels.ShowAwardContent), ("🥉", () => Next(0)), ("🥈", () => Next(1)), ("🥇", () => Next(2)), ("🏆", () => Turn(wheels.GetBigPrize)), ("🎲", () => Turn(wheels.GetOtherPrize))];
        // Two rows of buttons side by side: places 0 to 4 run from -336 to -208, places 5 to 8
        // from 208 to 304.
        foreach (var (place, tool) in tools.Index())
            scene.IconButton(tool.Emoji, (place < 5 ? -336 : 208) + place % 5 * 32, -336, 26).OnClick.To(tool.Try);

        void Next(int table)
        {
            // All three tables are filled before one is chosen, whichever button was pressed;
            // table runs from 0 to 2.
            wheels.Set_100_TicketPrizes();
            wheels.Set_1000_TicketPrizes();
            wheels.Set_10000_TicketPrizes();
            wheels.SetNextWheelItem(table);
        }

        void Turn(Action turn)
        {
            // Stands in for what WheelSpinRequest passes on after a win of chips: type "chip" and
            // frame 1, both set before the turn begins.
            wheels.SetRewardType("chip");
            wheels.SetAnimatorTragetFrame(1);
            turn();
        }
    }
}
