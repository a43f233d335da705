using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// Where the player is: the location service's guess, until he writes it himself.
public sealed partial class ZezaUserProfileManager
{
    const float PencilGap = 16;

    // As different languages write it.
    static readonly char[] commas = [',', '،', '、', '，'];

    public required Furniture PlaceForm;
    public required InputField PlaceField;
    public required SceneObject PlacePencil;

    static string Written(Place place) => string.Join(", ", new[] { ZezaWorldFlags.Called(place.Country), place.Region, place.City }.Where(part => part != "").Distinct());

    void ShowPlace(bool visible)
    {
        var place = OwnCard.Row.Place!;
        if (!visible) place.Text = "-";
        PlacePencil.At = place.Object.At + new Vec(place.TextSize.X + PencilGap - place.Object.Size.X / 2, 0);
    }

    public void EditPlace()
    {
        PlaceField.Placeholder!.Get<Label>()!.Text = Written(PlayerIdentity.Place);
        PlaceField.Text = Written(new Place(User.PlayerCountry, User.PlayerState, User.PlayerCity));
        PlaceForm.Open();
        PlaceField.Focus();
    }

    /// <summary>Takes "country, region, city", or less of it. Who writes nothing is where the location service says.</summary>
    public void AcceptPlace()
    {
        string[] parts = [.. PlaceField.Text.Split(commas, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(PlayerIdentity.Tidy)];
        if (parts.Length > 3 || parts.Length > 0 && ZezaWorldFlags.Find(parts[0]) is null)
        {
            Slip.Refuse("Social_Bad_Place");
            return;
        }
        User.IsPlaceCorrected = parts.Length > 0;
        if (User.IsPlaceCorrected) (User.PlayerCountry, User.PlayerState, User.PlayerCity) = (ZezaWorldFlags.Find(parts[0])!, parts.ElementAtOrDefault(1) ?? "", parts.Length > 1 ? parts[^1] : "");
        PlaceForm.Close();
        ZezaUserProfileData.Ranks.Clear(); // They are asked for by place.
        Tell(PlayerIdentity.UpdatePlayerLocation());
    }
}
