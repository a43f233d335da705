namespace Orun_Plix;

/// <summary>Follows counts in the player's part of the cloud while it is shown, from the moment that he has an id.</summary>
public abstract class CountListener : ListeningComponent
{
    string? heard;

    protected abstract void StartListening(string playerID);
    protected abstract void StopListening();
    protected abstract void ShowNothing();

    protected override void OnShown()
    {
        Listen(ZezaUserProfileData.Changed, notificationListener);
        notificationListener();
    }

    protected override void OnHidden()
    {
        StopListening();
        heard = null;
    }

    public void notificationListener()
    {
        var own = Manager.userData.PlayerID;
        if (own == heard) return;
        StopListening();
        if (heard is not null || own == "") ShowNothing();
        heard = own;
        if (own != "") StartListening(own);
    }
}
