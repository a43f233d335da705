using System.Security.Cryptography;
using System.Text;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Marks the copy of a record as the player's own: by a secret that no server knows, and by a signature, which his other devices know once he has said that it is his.</summary>
static class Seal
{
    const string Mark = ",\"seal\":\"", End = "\"}", OwnKey = "cloud.key", Devices = "cloud.devices.";

    static Prefs Kept => Stage.Current.Prefs;

    /// <param name="name">That of the saved game: no copy stands in for another.</param>
    public static string Put(string json, string name, string account)
    {
        byte[] text = Sealed(json, name, account);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        if (Kept.Has(OwnKey)) key.ImportPkcs8PrivateKey(Convert.FromHexString(Kept.Text(OwnKey)), out _);
        else Kept.Set(OwnKey, Convert.ToHexString(key.ExportPkcs8PrivateKey()));
        string signer = Convert.ToHexString(key.ExportSubjectPublicKeyInfo()), signature = Convert.ToHexString(key.SignData(text, HashAlgorithmName.SHA256));
        return $"{json[..^1]}{Mark}{Code(text)} {signer} {signature}{End}";
    }

    public static bool IsGood(SavedGame copy, string name) =>
        Open(copy, name) is var (text, seal) && (seal[0] == Code(text) || (SignerOf(text, seal) is { } signer && Kept.Text(Devices + copy.Owner.Id).Split(' ').Contains(signer)));

    /// <summary>Knows from now on the device that has written a copy, because the player says that it is his.</summary>
    public static void Trust(SavedGame copy, string name)
    {
        string devices = Devices + copy.Owner.Id;
        if (Open(copy, name) is var (text, seal) && SignerOf(text, seal) is { } signer) Kept.Set(devices, $"{Kept.Text(devices)} {signer}");
    }

    static (byte[] Text, string[] Seal)? Open(SavedGame copy, string name)
    {
        int place = copy.Data.LastIndexOf(Mark, StringComparison.Ordinal);
        if (place < 0 || !copy.Data.EndsWith(End, StringComparison.Ordinal)) return null;
        return (Sealed(copy.Data[..place] + "}", name, copy.Owner.Id), copy.Data[(place + Mark.Length)..^End.Length].Split(' '));
    }

    static string? SignerOf(byte[] text, string[] seal)
    {
        try
        {
            using var key = ECDsa.Create();
            if (seal is not [_, var signer, var signature]) return null;
            key.ImportSubjectPublicKeyInfo(Convert.FromHexString(signer), out _);
            return key.VerifyData(text, Convert.FromHexString(signature), HashAlgorithmName.SHA256) ? signer : null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException) { return null; }
    }

    static byte[] Sealed(string json, string name, string account) => Encoding.UTF8.GetBytes($"{account}\n{name}\n{json}");

    static string Code(byte[] text) => Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(GamesService.Secret), text));
}
