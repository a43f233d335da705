using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The test that comes before a poster or the wheel.</summary>
static class Connection
{
    /// <summary>Whether posters could come; nothing is sent.</summary>
    public static bool IsThere => UtilityClass.IsConnectedToInternet() || UtilityClass.CanPlayAlone();

    /// <summary>Tells whether the connection is quick; if it isn't, the player has been told why. A page that is gone gets no answer.</summary>
    public static void Check(Component page, Action<bool> answer)
    {
        var manager = DataManager.Instance;
        if (!IsThere)
        {
            manager.NoInternetPopUp.Raise();
            answer(false);
            return;
        }
        manager.CheckInternetSpeedGood(good =>
        {
            if (page == null) return;
            if (!good) manager.InternetSlowPopUp.Raise();
            answer(good);
        });
    }
}
