namespace Orun_Plix;

/// <summary>The 39 chapters; the value is the chapter's index, its number is one more.</summary>
public enum EnumLevelCategory
{
    Zeza1, Zeza2, Zeza3, Zeza4, Zeza5, Zeza6, Zeza7, Zeza8, Zeza9, Zeza10,
    Zeza11, Zeza12, Zeza13, Zeza14, Zeza15, Zeza16, Zeza17, Zeza18, Zeza19, Zeza20,
    Zeza21, Zeza22, Zeza23, Zeza24, Zeza25, Zeza26, Zeza27, Zeza28, Zeza29, Zeza30,
    Zeza31, Zeza32, Zeza33, Zeza34, Zeza35, Zeza36, Zeza37, Zeza38, Zeza39,
}
