using System.Text.Json;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>For developers: enciphers a token as links carry it, and reads it back.</summary>
public sealed class AESExample : Component
{
    public void Test()
    {
        string record = JsonSerializer.Serialize(new ReferralData { name = Stage.Device.Id }, RecordJson.Options);
        string token = DataManager.EncryptString(record, UtilityData.key, UtilityData.iv) ?? "";
        Log.Info("Encrypted: " + token);
        Log.Info("reff: " + DataManager.DecryptToken(token)?.name);
    }
}
