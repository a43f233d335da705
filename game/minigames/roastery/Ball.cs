/*
 * Follows a bean from its drop until a tin takes it or it is lost. Throw starts it at the hopper,
 * and OnContact then judges each knock and tells the stage's Manager of the outcome, by Fill or by
 * Lose. A hidden object means a bean that is out of play.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>A bean on its way through the sorter.</summary>
public sealed class Ball : Component, IKnocked
{
    const string CatcherTag = "Player";

    /// <summary>In world units a second.</summary>
    const float Softest = 0.7f, Hardest = 7;

    public required Picture Look;

    public int colorCode { get; set; }

    /// <summary>Its likeness in the hopper's tube, and the dust where it falls into a tin.</summary>
    public SceneObject Waiting { get; set; } = null!;
    public SceneObject BlastEffect { get; set; } = null!;

    Manager manager => Object.GetInParents<Manager>()!;

    public void Throw(Vec from)
    {
        // The same bean serves each new try, so the speed, spin and turn of its last fall are
        // cleared.
        var body = Get<Body>()!;
        Object.WorldAt = from;
        Object.Turn = 0;
        body.Velocity = Vec.Zero;
        body.Spin = 0;
        Waiting.Hide();
        Object.Show();
    }

    public void OnContact(Contact contact)
    {
        // A bean already in a tin is hidden, and a further contact mustn't count it twice.
        if (!Object.Shown) return;
        // Just the speed straight into the surface counts, so rolling along a slide is quiet. A
        // force of 3.5 sounds at half volume, 7 or more at full.
        float force = MathF.Abs(Vec.Dot(contact.Speed, contact.Normal));
        if (force > Softest) manager.mainManager.Play(Heard.Knock, MathF.Min(1, force / Hardest));

        var bucket = contact.Other.Get<Bucket>();
        if (bucket is null)
        {
            // Other things without this tag, such as a slide, leave the bean in play.
            if (contact.Other.Object.Tag == CatcherTag) manager.Lose(this, "Roastery_Lost_Beside");
            return;
        }
        Object.Hide();
        BlastEffect.WorldAt = Object.WorldAt;
        BlastEffect.Show();
        if (bucket.colorCode == colorCode) manager.Fill(bucket);
        else manager.Lose(this, "Roastery_Lost_Tin");
    }
}
