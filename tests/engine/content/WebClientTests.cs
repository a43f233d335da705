/*
 * Checks which redirects WebClient.GoOn follows: each case builds a request and a 302 answer by
 * hand and compares the address of the request that GoOn returns, where null means that the
 * question goes no further.
 */
using System.Net;
using WebClient = Zeza.Engine.WebClient;
using Zeza.Engine;

namespace Zeza.Tests;

public class WebClientTests
{
    [Theory]
    [InlineData("GET", "http://friend.example/new", "http://friend.example/new")]
    [InlineData("GET", "/new", "http://192.0.2.1:5080/new")]
    [InlineData("POST", "http://friend.example/new", null)]
    [InlineData("GET", "http://127.0.0.1:5080/new", null)]
    [InlineData("GET", "http://localhost/new", null)]
    [InlineData("GET", "file:///etc/passwd", null)]
    public void A_question_may_be_sent_on_but_not_to_the_players_own_machine(string method, string location, string? goesTo)
    {
        using var question = new HttpRequestMessage(new HttpMethod(method), "http://192.0.2.1:5080/old");
        // RelativeOrAbsolute keeps "/new" as it stands, so GoOn itself has to resolve it against
        // the question's address.
        using var answer = new HttpResponseMessage(HttpStatusCode.Found) { Headers = { Location = new Uri(location, UriKind.RelativeOrAbsolute) } };
        Assert.Equal(goesTo, WebClient.GoOn(question, answer)?.RequestUri?.ToString());
    }
}
