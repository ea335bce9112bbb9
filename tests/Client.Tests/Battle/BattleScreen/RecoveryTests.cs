using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class RecoveryTests : SceneTest
{
    [Fact]
    public void The_battle_catches_up_silently_and_then_sounds_as_the_player_has_chosen()
    {
        var (settings, before) = (GameSettings.Instance, GameSettings.Instance.BgmOn);
        var battle = new MadeUpBattle();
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
            settings.BgmOn = before;
            battle.End();
        }
    }
}
