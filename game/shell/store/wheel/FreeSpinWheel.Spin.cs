using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// One spin: four seconds, five turns clockwise and on to the sector that was drawn.
public sealed partial class FreeSpinWheel
{
    const float SpinSeconds = 4, FullTurns = 1800, Sector = 45;
    const double rareProbability = 0.0001;

    static readonly float[] _sectorsAngles = [45, 90, 135, 225, 270, 360];
    static readonly float[] _rareAngles = [180, 315];

    // Where the fields end as they are drawn, clockwise from the beginning of the first.
    static readonly float[] fieldEnds = [56.5f, 78.5f, 135, 191.5f, 213.5f, 270, 315, 360];

    public required SceneObject Wheel;

    /// <summary>Jumps at each field that passes under her paw.</summary>
    public SceneObject? Cat;

    bool _isStarted;
    float _currentLerpRotationTime, _startAngle, _finalAngle;
    int fieldUnderPaw;
    double tickedAt;

    public void RotateWheel()
    {
        if (Game.FreeSpinCount < 1) return;
        if (Game.FreeSpinCount == 1) // the wait that follows it needs the server's clock
        {
            Connection.Check(this, _ => { });
            if (!UtilityClass.IsConnectedToInternet() && !UtilityClass.CanPlayAlone()) return;
        }
        SpinTo(GetRandomAngle());
    }

    public void SpinWatchunc()
    {
        if (!Game.FreeSpinBought) return;
        SpinTo(GetRandomAngle());
        UpdateUI();
    }

    public static float GetRandomAngle()
    {
        var angles = Stage.Current.Chance.NextDouble() < rareProbability ? _rareAngles : _sectorsAngles;
        return angles[Stage.Current.Chance.Next(angles.Length)];
    }

    internal void SpinTo(float angle)
    {
        if (_isStarted) return;
        Game.achievementData.FreeSpinWheelCount++;
        Manager.SaveGameData();
        AchievementManager.Instance?.CommonAchievements_47();
        _isStarted = true;
        _currentLerpRotationTime = 0;
        _finalAngle = -(angle + FullTurns);
        SetKeys();
    }

    void Turn()
    {
        _currentLerpRotationTime += Stage.Time.Delta;
        float u = Math.Min(_currentLerpRotationTime / SpinSeconds, 1);
        float angle = float.Lerp(_startAngle, _finalAngle, u * u * u * (u * (6 * u - 15) + 10));
        Wheel.Turn = angle;
        Tick(FieldUnderPaw(angle));
        if (u < 1) return;
        (_isStarted, _startAngle) = (false, _finalAngle % 360);
        GiveAwardByAngle();
    }

    static int FieldUnderPaw(float angle)
    {
        float place = (angle % 360 + 360 + Sector / 2) % 360;
        return Array.FindIndex(fieldEnds, end => place < end);
    }

    void Tick(int field)
    {
        if (field == fieldUnderPaw) return;
        fieldUnderPaw = field;
        // The quicker they come, the softer; the last ones count.
        PageSounds.Play("lock_wheel", (float)Math.Clamp(4 * (Stage.Time.Now - tickedAt), 0.3, 1));
        tickedAt = Stage.Time.Now;
        if (Cat is not null && !Stage.Tweens.IsMoving(Cat)) Cat.MoveLocalTo(Cat.At + new Vec(0, 6), 0.05f).Repeat(2, pingPong: true);
    }

    void GiveAwardByAngle()
    {
        // Turned clockwise by one sector, the wheel has its last number under the paw.
        int coins = UtilityData.spinWheelTextValue[(int)Math.Round((360 + _startAngle) / Sector) % 8];
        Game.GoldCoinCount += coins;
        if (--Game.FreeSpinCount < 1 && !Game.FreeSpinBought)
        {
            Game.FreeSpinTimeSpan = new ZezaTimeSpan(); // an old stamp would end the new wait at once
            Manager.OnSpinCountOver();
        }
        Game.FreeSpinBought = false;
        Manager.SaveGameData();
        UtilityClass.FreeSpinWheelSlot($"{coins}");
        GoldCoinCollectEffect?.ScaleAndMove(Manager.InvokeUIUpdate, coins);
        SetKeys();
    }
}
