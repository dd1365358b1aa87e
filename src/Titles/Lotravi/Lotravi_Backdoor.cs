/// <summary>Tries the tapestry.</summary>
sealed class Lotravi_Backdoor : BrisveneBackdoor;

/// <summary>The same in its free games.</summary>
public sealed class Lotravi_TextBtn : BrisveneBackdoor
{
    public void BtnClick(int i) => btnClick(i);
}
