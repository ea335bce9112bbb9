namespace Skirmish.Client.Tests.Performers;

public sealed class BattleSoundTests : BattleSceneTest
{
    [Fact]
    public void Identical_sounds_are_merged_and_the_players_own_are_louder()
    {
        var audio = AudioManager.Instance;
        audio.AudioEnable = true;
        audio.StopAllSound();

        var others = Enumerable.Range(0, 20).Count(_ => Shoot(FindHero(enemy: false)));
        Assert.Equal(1, others);
        Assert.True(Shoot(GameStuff.LockEntity!));
        Assert.Equal([0.5f, 1], audio.AudioNode.Children.Select(node => node.Get<SoundSource>()!)
            .Where(source => source.IsPlaying).Select(source => source.Volume).Order());

        Frames(3);
        Assert.True(Shoot(FindHero(enemy: false)));
    }

    private static bool Shoot(Entity hero) =>
        BattleHost.View.Sound(new SoundCall("AbRes/Audio/Battle/rifle", 0) { By = hero, Everywhere = true }) != 0;
}
