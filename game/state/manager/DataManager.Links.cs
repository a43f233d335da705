/*
 * Makes and reads the tokens in players' links, and turns an opened link into an invitation or a
 * friendship. A token is JSON text, enciphered with AES and written in Base32; reading goes the
 * same way back and gives null where a step fails. Instance_LinkActivated keeps an invitation for
 * the menu, while a friend link goes on to AddFriendInDB. Friends wait in the stored preferences
 * until the server confirms them, so AddPendingFriends can be called again at any time and takes
 * up what is left.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Links that players send each other. Each carries a token: a small record, enciphered and written in letters that every address can hold.
public sealed partial class DataManager
{
    const string Base32Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

    /// <summary>
    /// Gives null instead of throwing when the key or iv doesn't fit: AES takes 16, 24 or 32 bytes
    /// of key and 16 of iv, counted after UTF-8 encoding.
    /// </summary>
    public static string? EncryptString(string plainText, string key, string iv)
    {
        try
        {
            using var cipher = TokenCipher(key, iv);
            return ToBase32String(PerformCryptography(Encoding.UTF8.GetBytes(plainText), cipher.CreateEncryptor()));
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            Log.Error("Encrypt error: " + e.Message);
            return null;
        }
    }

    /// <summary>The text of a token; none if it isn't one of ours.</summary>
    public static string? DecryptString(string cipherText, string key, string iv)
    {
        try
        {
            using var cipher = TokenCipher(key, iv);
            // A letter outside the alphabet throws ArgumentException and a wrong length or padding
            // CryptographicException; both end as null below.
            return Encoding.UTF8.GetString(PerformCryptography(FromBase32String(cipherText), cipher.CreateDecryptor()));
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            Log.Error("Decrypt error: " + e.Message);
            return null;
        }
    }

    /// <summary>
    /// Takes over the transform and disposes of it, so a caller must create a new one for each
    /// call.
    /// </summary>
    static byte[] PerformCryptography(byte[] bytes, ICryptoTransform transform)
    {
        try
        {
            using (transform) return transform.TransformFinalBlock(bytes, 0, bytes.Length);
        }
        catch (CryptographicException e)
        {
            Log.Info("Cryptography error: " + e.Message); // the caller tells what for
            throw;
        }
    }

    static Aes TokenCipher(string key, string iv)
    {
        var cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(key);
        cipher.IV = Encoding.UTF8.GetBytes(iv);
        return cipher;
    }

    public static string ToBase32String(byte[] bytes)
    {
        // The number of letters is rounded up: 16 bytes are 128 bits and need 26 letters.
        var text = new StringBuilder((bytes.Length * 8 + 4) / 5);
        for (var bit = 0; bit < bytes.Length * 8; bit += 5)
        {
            // Two neighbouring bytes form a 16-bit window, as five bits may straddle them; after
            // the last byte zeros fill up. The byte 255 gives 31 at bit 0 and 28 at bit 5, thus
            // "74".
            var pair = bytes[bit / 8] << 8 | (bit / 8 + 1 < bytes.Length ? bytes[bit / 8 + 1] : 0);
            text.Append(Base32Alphabet[(pair >> (11 - bit % 8)) & 31]);
        }
        return text.ToString();
    }

    public static byte[] FromBase32String(string base32)
    {
        // Rounded down, which drops the filling bits: 26 letters carry 130 bits and give 16 bytes.
        var bytes = new byte[base32.Length * 5 / 8];
        var (buffer, bits, written) = (0, 0, 0);
        foreach (var letter in base32)
        {
            var value = Base32Alphabet.IndexOf(letter);
            if (value < 0) throw new ArgumentException("Invalid Base32 character.", nameof(base32));
            // At most 7 bits are left over from before, so with 5 new ones 12 are enough; the mask
            // drops those already written. For "74" the buffer becomes 1020 with 10 bits, and
            // shifted by 2 it gives 255 again.
            buffer = (buffer << 5 | value) & 0xfff;
            bits += 5;
            if (bits < 8) continue;
            bits -= 8;
            bytes[written++] = (byte)(buffer >> bits);
        }
        return bytes;
    }

    public static AddFriendsShareData? DecryptTokenAddFriends(string token) => ReadToken<AddFriendsShareData>(token);
    public static ReferralData? DecryptToken(string token) => ReadToken<ReferralData>(token);

    static T? ReadToken<T>(string token) where T : class
    {
        try
        {
            string? text = DecryptString(token, UtilityData.key, UtilityData.iv);
            var data = text is null ? null : JsonSerializer.Deserialize<T>(text, RecordJson.Options);
            // The JSON text "null" is valid but yields no record, so it is reported below like a
            // broken token.
            if (data is not null) return data;
        }
        catch (JsonException) { }
        Log.Error("Failed to decrypt the token.");
        return null;
    }

    /// <summary>The token of a link that adds a friend, or nothing.</summary>
    public static string ExtractReferralCodeAddFriends(string url) => ValueIn(url, "addfriends=");

    /// <summary>The token of a link that invites a new player, or nothing.</summary>
    public static string ExtractReferralCode(string url) => ValueIn(url, "referrer=");

    /// <summary>
    /// Cuts out what follows the first occurrence of the name, up to the next separator:
    /// "?referrer=ABC&amp;x=1" gives "ABC".
    /// </summary>
    static string ValueIn(string url, string name) =>
        url.IndexOf(name, StringComparison.Ordinal) is >= 0 and var place ? url[(place + name.Length)..].Split('&', '#', ' ', '\n')[0] : "";

    /// <summary>The invitation with which the game was opened, until the menu has followed it.</summary>
    public string Invitation { get; set; } = "";

    /// <summary>Follows a link with which the game was opened.</summary>
    public void Instance_LinkActivated(string url)
    {
        Log.Info("DeepLink Activated: " + url);
        Log.Info("DeepLink Activated Test: " + url);
        if (ExtractReferralCode(url) != "")
        {
            Invitation = url;
            ZezaUserProfileManager.Instance?.FollowInvitation();
            return;
        }
        string token = ExtractReferralCodeAddFriends(url);
        if (token == "" || DecryptTokenAddFriends(token) is not { } sender) return;
        Log.Info(sender.playerId);
        AddFriendInDB(sender.playerId);
    }

    /// <summary>Makes somebody the player's friend. He is remembered until the player has an id and the server has answered.</summary>
    public void AddFriendInDB(string otherPlayerID)
    {
        if (!PlayerProfile.IsId(otherPlayerID)) return;
        PendingFriends = PendingFriends.Union([otherPlayerID]);
        AddPendingFriends();
    }

    public void AddPendingFriends()
    {
        // Without an id nothing is lost: the list stays stored for a later call.
        if (userData.PlayerID == "") return;
        // The referrer joins the list once. He is stored before the flag is set, and Union keeps
        // him from standing there twice.
        if (gameData is { referredPlayerId: { Length: > 0 } referrer, submited: false } && ReferralManager.IsSenderHere)
        {
            PendingFriends = PendingFriends.Union([referrer]);
            gameData.submited = true;
            SaveGameData();
        }
        // The getter splits the stored text when the loop begins, so an Add that shortens the list
        // doesn't disturb it.
        foreach (string friend in PendingFriends) Log.Watch(Add(friend), "Adding a friend");

        async Task Add(string friend)
        {
            // The list is read anew after the answer, so friends added or confirmed meanwhile are
            // not overwritten.
            if (await AcceptFriendRequestToDB(friend, userData.PlayerID) != "") PendingFriends = PendingFriends.Except([friend]);
        }
    }

    IEnumerable<string> PendingFriends
    {
        get => Stage.Prefs.Text("friends.pending").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Uri.UnescapeDataString);
        // Escaping turns a space within an id into %20, so that the space between ids stays a
        // clear separator.
        set => Stage.Prefs.Set("friends.pending", string.Join(' ', value.Select(Uri.EscapeDataString)));
    }
}
