/*
 * Tests the server over HTTP: coins, saved games, sign-in codes, score boards, content files and
 * the clock, and also the city lookup, which is called directly. xUnit makes a new ServiceTests
 * for each test but hands them the same ServerFixture, so stored data outlives a test, and the
 * tests keep apart by using different coin paths, boards and names. Requests that are expected to
 * fail go through server.Http, because server.Post asserts success.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Zeza.Server;

namespace Zeza.Tests;

public sealed class ServiceTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// One Windows zone can span several countries, so the region decides: W. Europe Standard Time
    /// with IT gives Rome. A zone without a place, such as Etc/UTC, gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("W. Europe Standard Time", "IT", "Rome")]
    [InlineData("Romance Standard Time", "ES", "Madrid")]
    [InlineData("Central Europe Standard Time", "CZ", "Prague")]
    [InlineData("America/Los_Angeles", "US", "Los Angeles")]
    [InlineData("Etc/UTC", "DE", "")]
    public void A_machine_is_in_the_city_of_its_time_zone_and_country(string zone, string region, string city) =>
        Assert.Equal(city, Place.CityOf(zone, region));

    [Fact]
    public async Task Credits_and_takings_at_the_same_moment_lose_no_coin()
    {
        const string Coins = "realtime/referrals/token/Coins";
        long taken = 0;
        // A fresh id for each call makes it a new taking and not a repeat of an earlier one. The
        // sum needs Interlocked because the calls may finish on several threads at once.
        async Task Take() => Interlocked.Add(ref taken, long.Parse(await server.Post($"{Coins}?take={Guid.NewGuid():N}")));

        // Of the 200 requests, every fifth is a taking, which makes 40 takings among 160 credits
        // of 25.
        await Task.WhenAll(Enumerable.Range(0, 200).Select(i => i % 5 == 0 ? Take() : server.Post(Coins + "?add=25")));
        // Fetches the coins credited after the last of the mixed takings, without which the sum
        // could fall short of 4000.
        await Take();

        Assert.Equal(160 * 25, taken);
        Assert.Equal("{}", await server.Http.GetStringAsync("realtime/referrals/token"));
    }

    /// <summary>
    /// The id after take= makes a taking repeatable: "first" gets 25 again although 50 have come in
    /// since, and those 50 stay for "second". With nothing left, "third" gets 0.
    /// </summary>
    [Fact]
    public async Task Whoever_missed_what_he_took_is_told_again()
    {
        const string Coins = "realtime/referrals/late/Coins";
        await server.Post(Coins + "?add=25");
        Assert.Equal("25", await server.Post(Coins + "?take=first"));
        await server.Post(Coins + "?add=50");
        Assert.Equal("25", await server.Post(Coins + "?take=first"));
        Assert.Equal("50", await server.Post(Coins + "?take=second"));
        Assert.Equal("0", await server.Post(Coins + "?take=third"));
    }

    [Fact]
    public async Task A_value_that_is_no_number_is_neither_added_to_nor_taken()
    {
        // The keys are paths below realtime, so one request sets two values under referrals/x.
        await server.Http.PatchAsJsonAsync("realtime", new Dictionary<string, object> { ["referrals/x/Coins"] = "many", ["referrals/x/Referred"] = 1 });
        Assert.Equal(HttpStatusCode.Conflict, (await server.Http.PostAsync("realtime/referrals/x/Coins?add=25", null)).StatusCode);
        // Taking from a text succeeds with 0, while adding to it is a conflict. The next line
        // shows that neither has changed the value.
        Assert.Equal("0", await server.Post("realtime/referrals/x/Coins?take=c"));
        Assert.Equal("""{"Coins":"many","Referred":1}""", await server.Http.GetStringAsync("realtime/referrals/x"));
    }

    [Fact]
    public async Task A_saved_game_belongs_to_the_name_and_a_conflict_to_the_longer_play()
    {
        var account = (await SignIn("Ada")).Id;
        // Case and outer spaces do not count in a name, so this finds Ada's account again.
        Assert.Equal(account, (await SignIn("ADA ")).Id);
        var path = $"games/saves/{account}/TidsOfEmbereSavedFile";
        // Before the first write, reading gives version 0 and empty data, not an error, so a new
        // device knows which version to send.
        Assert.Equal("""{"version":0,"played":0,"data":""}""", await server.Http.GetStringAsync(path));

        // The version sent is the one that the writer last read. If it is still current, the write
        // is accepted; if it is out of date, the play time decides.
        async Task<HttpStatusCode> Write(int version, int played, string data) =>
            (await server.Http.PutAsync($"{path}?version={version}&played={played}", new StringContent(data))).StatusCode;

        var progress = new string('3', 200_000);
        Assert.Equal(HttpStatusCode.OK, await Write(0, 500, progress));
        // Version 0 is out of date, since the save stands at 1, and 499 is less than the stored
        // 500, so the write is refused.
        Assert.Equal(HttpStatusCode.Conflict, await Write(0, 499, "short, from another device"));
        Assert.StartsWith($$"""{"version":1,"played":500,"data":"{{progress}}","written":"{{DateTime.UtcNow:yyyy-}}""", await server.Http.GetStringAsync(path));
        // Also out of date, but 900 beats 500, so it replaces the save and makes version 2.
        Assert.Equal(HttpStatusCode.OK, await Write(0, 900, "longer"));
        // Version 2 is current, so the shorter play of 10 is accepted. That is how a player can
        // begin again.
        Assert.Equal(HttpStatusCode.OK, await Write(2, 10, "begun anew"));
        Assert.StartsWith("""{"version":3,"played":10,"data":"begun anew","written":""", await server.Http.GetStringAsync(path));
    }

    [Fact]
    public async Task A_sign_in_code_is_good_once()
    {
        var account = await SignIn("Coder");
        var code = await server.Post("games/code", ("Account", account.Id));
        Assert.Equal(account.Name, (string)JsonNode.Parse(await server.Post("games/exchange", ("Code", code)))!["name"]!);
        // Goes around server.Post, since the second use of the code must end in a 404.
        using var again = await server.Http.PostAsync("games/exchange", new FormUrlEncodedContent([KeyValuePair.Create("Code", code)]));
        Assert.Equal(HttpStatusCode.NotFound, again.StatusCode);
    }

    /// <summary>
    /// On level_396 the lowest score is best, on points_tiles the highest. Bob posts 90000 and then
    /// 80000, so the first board keeps 80000 and the second 90000. Ann stands before Zoe at 70000
    /// because she posted first.
    /// </summary>
    [Theory]
    [InlineData("level_396", new[] { "Cid 61000", "Ann 70000", "Zoe 70000", "Bob 80000" })]
    [InlineData("points_tiles", new[] { "Bob 90000", "Ann 70000", "Zoe 70000", "Cid 61000" })]
    public async Task A_board_keeps_everyones_best_and_who_was_first_stands_first(string board, string[] expected)
    {
        var scores = new[] { ("Ann", 70000), ("Bob", 90000), ("Bob", 80000), ("Zoe", 70000), ("Cid", 61000) };
        foreach (var (name, score) in scores)
            await server.Post("games/boards/" + board, ("Account", (await SignIn(name)).Id), ("Score", $"{score}"), ("Metadata", "{}"));
        foreach (var (place, line) in expected.Index())
        {
            // Signing in again by name finds the same account. The names have three letters, so
            // line[..3] cuts "Ann" out of "Ann 70000". With a count of 1, the centred page holds
            // just the player's own line.
            var around = await server.Http.GetFromJsonAsync<JsonObject>($"games/boards/{board}?account={(await SignIn(line[..3])).Id}&count=1&centred");
            // The index starts at 0 and ranks at 1. Equal scores do not share a rank: Ann is 2 and
            // Zoe 3.
            Assert.Equal(place + 1, (int)around!["own"]!["rank"]!);
            Assert.Equal(line, Line(Assert.Single(around["scores"]!.AsArray())));
        }

        var page = await server.Http.GetFromJsonAsync<JsonObject>("games/boards/" + board);
        Assert.Equal(expected, page!["scores"]!.AsArray().Select(Line));

        static string Line(JsonNode? score) => $"{score!["name"]} {score["value"]}";
    }

    [Fact]
    public async Task Friends_have_a_board_among_themselves()
    {
        var ids = new List<string>();
        foreach (var (name, score) in new[] { ("Dan", "90000"), ("Eve", "80000"), ("Fay", "70000") })
        {
            var account = (await SignIn(name)).Id;
            await server.Post("games/boards/friendly", ("Account", account), ("Score", score));
            // Friendships go by the player id that addplayer.php replies with, while boards go by
            // the account id, so both are needed here.
            ids.Add(await server.Post("new/addplayer.php", ("PlayerUserID", account), ("PlayerUserName", name)));
        }
        await server.Post("new/addfriend.php", ("PlayerID", ids[0]), ("FriendPlayerID", ids[2]));
        var page = await server.Http.GetFromJsonAsync<JsonObject>($"games/boards/friendly?friends&account={(await SignIn("Dan")).Id}");
        // Ranks are counted among friends: Dan is 2, though Eve's 80000 puts him third among the
        // three. Eve is left out because only Fay was added.
        Assert.Equal(["1 Fay", "2 Dan"], page!["scores"]!.AsArray().Select(score => $"{score!["rank"]} {score["name"]}"));
    }

    [Fact]
    public async Task Both_content_bases_hold_the_same_file_and_give_parts_of_it()
    {
        Directory.CreateDirectory(Path.Combine(server.ContentFolder, "quarrytale", "mill"));
        await File.WriteAllTextAsync(Path.Combine(server.ContentFolder, "quarrytale", "mill", "level.bundle"), "0123456789");
        // The first address has two more folders, androidassets and version43Bundle, which the
        // file on disk does not have, yet both must lead to the same file.
        string[] addresses = ["first/quarrytale/androidassets/mill/version43Bundle/level.bundle", "alternate/quarrytale/mill/level.bundle"];
        foreach (var address in addresses)
        {
            using var size = await server.Http.SendAsync(new(HttpMethod.Head, address));
            Assert.Equal(10, size.Content.Headers.ContentLength);
            // Both ends of a range are included, so 4 to 6 gives three bytes.
            using var part = await server.Http.SendAsync(new(HttpMethod.Get, address) { Headers = { Range = new RangeHeaderValue(4, 6) } });
            Assert.Equal((HttpStatusCode.PartialContent, "456"), (part.StatusCode, await part.Content.ReadAsStringAsync()));
        }
    }

    [Fact]
    public async Task Feeds_are_served_and_keys_are_not()
    {
        Directory.CreateDirectory(Path.Combine(server.ContentFolder, "feeds", "Levels"));
        await File.WriteAllTextAsync(Path.Combine(server.ContentFolder, "feeds", "Levels", "exampleTest.xml"), "<version>1</version>");
        await File.WriteAllTextAsync(Path.Combine(server.ContentFolder, "settings.json"), "{}");
        Assert.Equal("<version>1</version>", await server.Http.GetStringAsync("first/Levels/exampleTest.xml"));
        // The file was written just above, so the 404 means that it is withheld and not that it is
        // absent.
        Assert.Equal(HttpStatusCode.NotFound, (await server.Http.GetAsync("first/settings.json")).StatusCode);
    }

    [Fact]
    public async Task The_clock_tells_its_own_time_in_one_sentence()
    {
        const string Sentence = "Current date and local time on this server is ";
        // The clock belongs to the shared server, so the offset must go back to zero even if the
        // request fails, or later tests would run two days ahead.
        server.Server.Clock.Offset = TimeSpan.FromDays(2);
        string reply;
        try { reply = await server.Http.GetStringAsync("Timer.php?12/18/2026 10:47:40 AM"); }
        finally { server.Server.Clock.Offset = TimeSpan.Zero; }

        Assert.StartsWith(Sentence, reply);
        Assert.EndsWith(" (UTC)", reply);
        // The last six characters are " (UTC)", which was checked above; what remains after the
        // sentence is the time alone.
        var time = DateTime.ParseExact(reply[Sentence.Length..^6], "dd-MM-yyyy HH:mm:ss", null);
        Assert.InRange(time, DateTime.UtcNow.AddDays(2).AddMinutes(-1), DateTime.UtcNow.AddDays(2).AddMinutes(1));
    }

    /// <summary>
    /// Gives the account's id and the name as the server holds it, which need not be spelled as it
    /// was sent.
    /// </summary>
    async Task<(string Id, string Name)> SignIn(string name)
    {
        var account = JsonNode.Parse(await server.Post("games/signin", ("Name", name)))!;
        return ((string)account["id"]!, (string)account["name"]!);
    }
}
