namespace Skirmish.Content.Tests;

public sealed class RecordTests : GameFolderTests
{
    [Resource("Metas/Pet", ".json", false, ResStorageType.Resources)]
    private sealed class Pet
    {
        public string Name = "";
    }

    [Fact]
    public void Settings_are_reloaded_into_the_same_object()
    {
        var config = GlobalConfig.Instance;
        var reloads = 0;
        GlobalConfig.Reloaded += Count;

        Pack("English/global/GlobalConfig.bin", """{"PayCell":7,"NormalModes":[10],"Voice":{"BitRate":1}}""");
        Update();
        Assert.Equal((7u, true), (config.PayCell, config.CheckModeOpen(GameMode.Kill)));
        Assert.Equal((1, 6f), (config.Voice.BitRate, config.Voice.MaxVoiceScale));

        Pack("English/global/GlobalConfig.bin", """{"PayCell":100,"NormalModes":[]}""");
        Update();
        Assert.Equal((100u, false, 1, 2), (config.PayCell, config.CheckModeOpen(GameMode.Kill), config.Voice.BitRate, reloads));
        Assert.Same(config, GlobalConfig.Instance);

        config.Voice = new VoiceConfig();
        GlobalConfig.Reloaded -= Count;

        void Count(GlobalConfig _) => reloads++;
    }

    [Fact]
    public void Missing_records_are_cached_until_an_update()
    {
        var pets = ResMetaManager<Pet>.Instance;
        Assert.Null(pets.GetRes(7));

        Pack("Metas/Pet/7.json", """{"Name":"snail"}""");
        ShowPackage();
        Assert.Null(pets.GetRes(7));

        Update();
        Assert.Equal("snail", pets.GetRes(7)!.Name);
        Assert.Same(pets.GetRes(7), pets.GetRes(7));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    [InlineData(4, 1)]
    public void The_default_colour_is_white(int quality, float red)
    {
        var config = new GlobalConfig { RuneNameColors = [new(0, 0, 0), new(1, 0, 0), new(2, 0, 0)] };

        Assert.Equal(red, config.GetRuneNameColor(quality).r);
    }
}
