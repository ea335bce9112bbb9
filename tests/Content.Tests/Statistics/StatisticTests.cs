using System.Text.Json.Nodes;

namespace Skirmish.Content.Tests.Statistics;

public sealed class StatisticTests : IDisposable
{
    private const double LongTime = 200;

    private readonly string _file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "statistics.dat");
    private readonly Service _service = new();

    /// <summary>A fake service that can be switched off.</summary>
    private sealed class Service : IStatisticService
    {
        public bool IsAvailable = true;
        public string Configuration = """{"sessionId":"s1","serverTime":5,"heartbeatInterval":0}""";
        public readonly List<JsonNode> Batches = [];

        public async Task<JsonNode?> Configure() => JsonNode.Parse(Configuration);

        public Task<bool> Send(string batch)
        {
            Batches.Add(JsonNode.Parse(batch)!);
            return Task.FromResult(IsAvailable);
        }
    }

    [Fact]
    public void Failed_reports_are_stored_and_retried_later()
    {
        _service.IsAvailable = false;
        var manager = CreateManager();
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat"], Kinds());

        manager.Account = "ada";
        manager.Record("login");
        Run(manager, 10);
        Assert.Single(_service.Batches);

        // The next session begins with the events of the last one, which keep their header.
        (_service.IsAvailable, _service.Configuration) = (true, """{"sessionId":"s2"}""");
        manager = CreateManager();
        manager.Record("error");
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat", "login"], Kinds(^2));
        Assert.Equal(["error", "startup", "heartbeat"], Kinds());
        Assert.Equal(["s1", "s2"], _service.Batches[^2..].Select(batch => batch["sessionId"]!.GetValue<string>()));

        // Everything was sent, so only heartbeats follow.
        Run(manager, LongTime);
        Assert.All(Kinds(), kind => Assert.Equal("heartbeat", kind));
    }

    [Fact]
    public void Online_time_is_reported_immediately_by_the_services_clock()
    {
        var manager = CreateManager();
        Run(manager, 1);
        manager.RecordOnlineTime();
        Run(manager, 1);
        var entry = Assert.Single(_service.Batches[^1]["data"]!.AsArray())!;
        Assert.Equal("online", entry["event"]!.GetValue<string>());

        // The service's clock is in 1970.
        Assert.InRange(entry["start"]!.GetValue<long>(), 5, entry["end"]!.GetValue<long>());
        Assert.InRange(entry["end"]!.GetValue<long>(), 5, 600_000);
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("[1]")]
    [InlineData("5")]
    public void Invalid_replies_of_the_service_are_ignored(string answer)
    {
        _service.Configuration = answer;
        var manager = CreateManager();
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat"], Kinds());
    }

    [Fact]
    public void A_batch_is_JSON_that_begins_with_the_number_of_events()
    {
        var batch = new StatisticBatch(_file, new() { ["appId"] = "a" });
        Assert.Equal(
            """{"EventCount":1,"appId":"a","data":[{"reason":"\u8336 \"<+\u00E9","end":null}]}""",
            batch.Write([new JsonObject { ["reason"] = "茶 \"<+é", ["end"] = null }]));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("https://example.org/s/", false)]
    [InlineData("http://example.org/s/ KEY IV", false)]
    [InlineData("https://example.org/s/ KEY IV", true)]
    public void A_service_needs_a_secure_address_and_a_key(string line, bool isValid) =>
        Assert.Equal(isValid, StatisticService.Parse(line.Replace("KEY", new('0', 64)).Replace("IV", new('A', 32))) != null);

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    private StatisticManager CreateManager() => new(_service, new(_file, []));

    private string[] Kinds() => Kinds(^1);

    private string[] Kinds(Index batch) =>
        [.. _service.Batches[batch]["data"]!.AsArray().Select(entry => entry!["event"]!.GetValue<string>())];

    private static void Run(StatisticManager manager, double seconds)
    {
        for (var i = 0; i < 10; i++)
        {
            Clock.Advance(seconds / 10);
            manager.Update();
        }
    }
}
