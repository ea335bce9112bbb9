namespace Skirmish.Client.Tests.Start;

/// <summary>What must work before anything else is started.</summary>
public sealed class BootTests : SceneTest
{
    private readonly string _previousFolder = Device.DataFolder;
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("home");

    [Fact]
    public void Settings_are_applied_at_the_next_start()
    {
        Device.UsePersistentData(_folder.FullName);
        Boot.CreateInstance();
        Assert.True(ResourceManager.HasInstance && LogHandler.HasInstance && GameObjectPoolMgr.HasInstance && UISystem.HasInstance);
        Assert.True(AudioManager.Instance.BgmEnable);

        UISettings.ShowPopup();
        var toggles = UISettings.Instance.SceneNode.GetAllBelow<SettingToggles>().First();
        toggles.Bgm.Value = toggles.Fps.Value = toggles.Quality!.Value = false;
        Assert.False(AudioManager.Instance.BgmEnable);
        UISettings.DestroyInstance();
        Boot.DestroyInstance();

        // A different folder stands for another installation.
        Device.UsePersistentData(_previousFolder);
        Assert.True(GameSettings.Instance.BgmOn);
        Device.UsePersistentData(_folder.FullName);
        AudioManager.Instance.BgmEnable = true;
        Boot.CreateInstance();
        Assert.False(AudioManager.Instance.BgmEnable || GameSettings.Instance.HighFps || GameObjectPool.HighQuality);
        Assert.True(AudioManager.Instance.AudioEnable);
    }

    [Fact]
    public void The_game_runs_without_a_writable_folder()
    {
        var file = Path.Combine(_folder.FullName, "no folder");
        File.WriteAllText(file, "");
        Device.UsePersistentData(file);
        Assert.Equal((_previousFolder, true), (Device.DataFolder, Device.CannotSaveData));
        Assert.Single(Troubles.Take());
    }

    public override void Dispose()
    {
        Device.UsePersistentData(_previousFolder);
        GameSettings.Instance.ApplySettings();
        base.Dispose();
        _folder.Delete(recursive: true);
    }
}
