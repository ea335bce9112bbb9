using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class RecoveryTests : SceneTest
{
    [Fact]
    public void Sounds_are_muted_while_catching_up()
    {
        var (settings, previousValue) = (GameSettings.Instance, GameSettings.Instance.BgmOn);
        var battle = new SampleBattle();
        try
        {
            settings.BgmOn = false;
            settings.ApplySettings();
            UIBattleRecovery.CreateInstance();
            Assert.True(GameStuff.GameContext!.FrameSynchr.IsSpeedUpMode);
            Assert.False(AudioManager.Instance.AudioEnable);

            UIBattleRecovery.DestroyInstance();
            Assert.False(GameStuff.GameContext.FrameSynchr.IsSpeedUpMode);
            Assert.Equal((true, false), (AudioManager.Instance.AudioEnable, AudioManager.Instance.BgmEnable));
        }
        finally
        {
            settings.BgmOn = previousValue;
            battle.End();
        }
    }
}
