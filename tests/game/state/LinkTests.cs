/*
 * Checks the tokens that links carry: a player's id is written as JSON, encrypted and spelled in
 * Base32 letters, and must come back the same. Other tests check the letters against known pairs
 * and the search for a token in a link's query.
 */
using System.Text.Json;
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public class LinkTests
{
    [Theory]
    [InlineData("100000001", 52)]
    [InlineData("1234567890123456", 52)]
    [InlineData("12345678901234567", 77)]
    public void What_a_link_carries_can_be_read_by_every_game(string id, int length)
    {
        LoggedErrors.Expect("Decrypt error");
        LoggedErrors.Expect("Failed to decrypt the token.");
        using var run = new GameRun();
        var text = JsonSerializer.Serialize(new AddFriendsShareData { playerId = id }, RecordJson.Options);
        Assert.Equal($$"""{"playerId":"{{id}}"}""", text);
        var token = DataManager.EncryptString(text, UtilityData.key, UtilityData.iv)!;
        // The nine-digit id makes 24 bytes of JSON, padded to 32 when encrypted: 256 bits at five
        // a letter need 52 letters. With 17 digits the JSON fills 32 bytes exactly, padding adds a
        // whole block, and 48 bytes need 77 letters.
        Assert.Matches($"^[A-Z2-7]{{{length}}}$", token);
        Assert.Equal(id, DataManager.DecryptTokenAddFriends(token)!.playerId);
        // Small letters, padding, a lost beginning or end, nothing at all and a character outside
        // the alphabet must each give null, not an exception.
        Assert.All([token.ToLowerInvariant(), token + "=", token[1..], token[..^8], "", "1"], broken => Assert.Null(DataManager.DecryptTokenAddFriends(broken)));
    }

    [Fact]
    public void Letters_and_bytes_stand_for_each_other()
    {
        // Known pairs, without their padding.
        foreach (var (text, letters) in new[] { ("f", "MY"), ("fo", "MZXQ"), ("foo", "MZXW6"), ("foob", "MZXW6YQ"), ("fooba", "MZXW6YTB"), ("foobar", "MZXW6YTBOI") })
        {
            // The bits of "f", 01100110, split into 01100 and 110, which is filled up to 11000: 12
            // and 24, so M and Y.
            Assert.Equal(letters, DataManager.ToBase32String(System.Text.Encoding.ASCII.GetBytes(text)));
            Assert.Equal(text, System.Text.Encoding.ASCII.GetString(DataManager.FromBase32String(letters)));
        }
    }

    [Theory]
    [InlineData("zeza://open?addfriends=ABC&from=mail", "ABC", "")]
    [InlineData("zeza://open?from=mail&addfriends=ABC", "ABC", "")]
    [InlineData("zeza://open?referrer=XYZ", "", "XYZ")]
    [InlineData("zeza://open", "", "")]
    public void A_links_token_is_found_among_others(string link, string friends, string referrer) =>
        Assert.Equal((friends, referrer), (DataManager.ExtractReferralCodeAddFriends(link), DataManager.ExtractReferralCode(link)));
}
