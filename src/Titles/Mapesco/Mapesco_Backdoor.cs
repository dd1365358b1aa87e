/// <summary>Tries the title's own game.</summary>
sealed class Mapesco_Backdoor : BrisveneBackdoor;

/// <summary>Windows to try the title's free games with.</summary>
public sealed class Mapesco_TextBtn : BrisveneBackdoor
{
    public void BtnClick(int i) => btnClick(i);
}
