/// <summary>What a game is told beside its sheet: nothing yet.</summary>
public class GameParameter;
