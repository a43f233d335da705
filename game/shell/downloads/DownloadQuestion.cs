using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One question before a download or a deletion, which the player may do without from then on.</summary>
public sealed class DownloadQuestion : Component
{
    public required Button Yes;
    public required Toggle DontAskAgain;
    public required Label SizeText;

    Action? confirmed;

    protected override void OnCreated() => Yes.OnClick.Add(() =>
    {
        Close();
        confirmed?.Invoke();
    });

    public void Ask(Action onYes, string size = "")
    {
        (confirmed, SizeText.Text) = (onYes, size);
        Get<Furniture>()!.Open();
    }

    public void Close() => Get<Furniture>()!.Close();
}
