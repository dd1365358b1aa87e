namespace SlotModule;

/// <summary>Tries the title's own game.</summary>
sealed class Mapesco_Backdoor : BrisveneBackdoor;

/// <summary>The same in its free games.</summary>
sealed class Mapesco_TextBtn : BrisveneBackdoor;
