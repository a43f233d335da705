using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The wallet of a level: a mirror of the player's own, or the wallet itself where there is no other.</summary>
public partial class ZezaDataManager : Component
{
    public ZezaGameData ZezaGameData = new();
    public BaseDataManager? BaseDataManager;
    public EnumLevelCategory SaveFolderName;
}
