/// <summary>Tries the title's own game.</summary>
sealed class Mapesco_Backdoor : BrisveneBackdoor;

/// <summary>The same in its free games.</summary>
public sealed class Mapesco_TextBtn : BrisveneBackdoor
{
    public void BtnClick(int i) => btnClick(i);
}
