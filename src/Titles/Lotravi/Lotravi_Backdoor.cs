namespace SlotModule;

/// <summary>Tries the tapestry.</summary>
sealed class Lotravi_Backdoor : BrisveneBackdoor;

/// <summary>The same in its free games.</summary>
sealed class Lotravi_TextBtn : BrisveneBackdoor;
