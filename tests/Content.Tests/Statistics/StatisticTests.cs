using System.Text.Json.Nodes;

namespace Skirmish.Content.Tests.Statistics;

public sealed class StatisticTests : IDisposable
{
    private const double LongAfter = 200;

    private readonly string _file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "statistics.dat");
    private readonly Service _service = new();

    /// <summary>Takes what it is told, or doesn't.</summary>
    private sealed class Service : IStatisticService
    {
        public bool IsHere = true;
        public string Configuration = """{"sessionId":"s1","serverTime":5,"heartbeatInterval":0}""";
        public readonly List<JsonNode> Told = [];

        public async Task<JsonNode?> Configure() => JsonNode.Parse(Configuration);

        public Task<bool> Send(string batch)
        {
            Told.Add(JsonNode.Parse(batch)!);
            return Task.FromResult(IsHere);
        }
    }

    [Fact]
    public void What_a_service_does_not_take_is_told_once_more_but_not_at_once_and_outlives_the_program()
    {
        _service.IsHere = false;
        var manager = Begin();
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat"], Kinds());

        manager.Account = "ada";
        manager.Record("login");
        Run(manager, 10);
        Assert.Single(_service.Told);

        _service.IsHere = true;
        manager = Begin();
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat", "login", "startup", "heartbeat"], Kinds());
        Assert.Equal("s1", _service.Told[^1]["sessionId"]!.GetValue<string>());

        // All is told now: only the heart still beats.
        Run(manager, LongAfter);
        Assert.All(Kinds(), kind => Assert.Equal("heartbeat", kind));
    }

    [Fact]
    public void How_long_the_player_stayed_is_told_as_soon_as_he_leaves_and_by_the_clock_of_the_service()
    {
        var manager = Begin();
        Run(manager, 1);
        manager.RecordOnlineTime();
        Run(manager, 1);
        var stay = Assert.Single(_service.Told[^1]["data"]!.AsArray())!;
        Assert.Equal("online", stay["event"]!.GetValue<string>());

        // The service says that it is 1970.
        Assert.InRange(stay["start"]!.GetValue<long>(), 5, stay["end"]!.GetValue<long>());
        Assert.InRange(stay["end"]!.GetValue<long>(), 5, 600_000);
    }

    [Theory]
    [InlineData("no word of it")]
    [InlineData("[1]")]
    [InlineData("5")]
    public void A_service_that_answers_nonsense_is_told_all_the_same(string answer)
    {
        _service.Configuration = answer;
        var manager = Begin();
        Run(manager, 1);
        Assert.Equal(["startup", "heartbeat"], Kinds());
    }

    [Fact]
    public void A_batch_is_plain_text_with_its_number_first()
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
    public void Only_a_service_that_the_player_has_named_with_its_key_is_told_anything(string line, bool isOne) =>
        Assert.Equal(isOne, StatisticService.Parse(line.Replace("KEY", new('0', 64)).Replace("IV", new('A', 32))) != null);

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    private StatisticManager Begin() => new(_service, new(_file, []));

    private string[] Kinds() => [.. _service.Told[^1]["data"]!.AsArray().Select(happening => happening!["event"]!.GetValue<string>())];

    private static void Run(StatisticManager manager, double seconds)
    {
        for (var i = 0; i < 10; i++)
        {
            Clock.Advance(seconds / 10);
            manager.Update();
        }
    }
}
