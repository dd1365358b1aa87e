/// <summary>Tries the tapestry.</summary>
sealed class Lotravi_Backdoor : BrisveneBackdoor;

/// <summary>Windows to try the title's free games with.</summary>
public sealed class Lotravi_TextBtn : BrisveneBackdoor
{
    public void BtnClick(int i) => btnClick(i);
}
