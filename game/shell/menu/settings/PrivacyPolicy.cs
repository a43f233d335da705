using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The page that tells what the game keeps; it always opens at its top.</summary>
public sealed class PrivacyPolicy : Component
{
    public required ScrollView privacyScrollView;

    protected override void OnEnabled() => privacyScrollView.VerticalPlace = 1;

    public void OnContactUsClick() => Links.Contact("Zeza_C_Mail_Body");
    public void ShareMail() => Links.Mail("Zeza_C_Mail_Body", withCopies: false);
}
