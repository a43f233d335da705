namespace Zeza_Common.Zeza_Level_405;

/// <summary>The keys of the log machine. Its password is four flags and the time of high water.</summary>
public sealed class System_405 : Keypad
{
    public System_405()
    {
        Code = "P B M V 1 4 0 8";
        maxTextLengh = 8;
        CanPlay = false;
    }

    protected override float EndSeconds => 0;
}
