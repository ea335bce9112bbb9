/*
 * Checks the services around the game: clock, texts, log, settings, packaged files and the
 * first-run flag. These are static, so the tests point them at a temporary folder of their own or
 * undo their changes. Several tests write or damage files directly and then read through the
 * service, to see how it copes with what it finds on disk.
 */
using System.Text;

namespace Skirmish.Foundation.Tests;

public sealed class HostTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skirmish").FullName;

    /// <summary>
    /// Package must leave the deleted folder, so it is set back to the content beside the program.
    /// </summary>
    public void Dispose()
    {
        Utility.DeleteFolder(_folder);
        Package.UseFolder(Path.Combine(AppContext.BaseDirectory, "content"));
    }

    [Fact]
    public void Scaled_and_smoothed_time_have_a_limit_per_frame_but_real_time_has_none()
    {
        Clock.Advance(0.1);
        var (time, real, frame) = (Clock.Time, Clock.RealTime, Clock.Frame);

        Clock.Scale = 2;
        Clock.Advance(2);

        // The frame of 2 seconds is cut to 0.3 and then doubled by the scale, giving 0.6. The
        // smoothed 0.2 lies midway between 0.1 and 0.3, so neither the scale nor the full 2
        // seconds shows in it.
        Assert.Equal(0.6, Clock.Time - time, 5);
        Assert.Equal(0.6f, Clock.DeltaTime, 5);
        Assert.Equal(2f, Clock.UnscaledDeltaTime, 5);
        Assert.Equal(0.2f, Clock.SmoothDeltaTime, 5);
        Assert.Equal(2, Clock.RealTime - real, 5);
        Assert.Equal(frame + 1, Clock.Frame);

        Clock.Scale = 1;
        // The frames of 0 to 0.04 seconds have a mean of 0.02, so after five of them the long
        // frame no longer counts.
        for (var i = 0; i < 5; i++)
            Clock.Advance(i * 0.01);
        Assert.Equal(0.02f, Clock.SmoothDeltaTime, 5);
    }

    [Fact]
    public void Texts_have_singular_and_plural_forms()
    {
        Texts.Fill("English", new Dictionary<string, string> { ["Ago"] = "Yesterday|{0} days ago" });
        // The form before the bar is for exactly 1 and needs no placeholder. Zero and 11 take the
        // plural, and signed and unsigned numbers both work.
        Assert.Equal(("Yesterday", "0 days ago", "11 days ago"), (Texts.Get("Ago", 1u), Texts.Get("Ago", 0), Texts.Get("Ago", 11)));
        Texts.Fill("English", new Dictionary<string, string>());
    }

    [Fact]
    public void Log_handlers_can_log_and_throw()
    {
        var entries = new List<LogEntry>();
        void Handler(LogEntry entry)
        {
            entries.Add(entry);
            // This entry must not come back to the handler, or it would call itself without end.
            // The list below therefore holds just the two outer entries, and the exception does
            // not reach the code that logs.
            Log.Error("in the handler");
            throw new InvalidOperationException();
        }

        Log.Written += Handler;
        Log.Info("one");
        Log.Exception(new FormatException("bad"), "two");
        Log.Written -= Handler;

        Assert.Equal([(LogLevel.Info, "one"), (LogLevel.Exception, "two: FormatException: bad")], entries.Select(e => (e.Level, e.Text)));
    }

    [Fact]
    public void Settings_survive_a_restart_and_a_damaged_file()
    {
        var (first, second) = (Path.Combine(_folder, "1"), Path.Combine(_folder, "2"));
        Device.UsePersistentData(first);
        Settings.Set("Sound", 1);
        Settings.Set("Level", 25);
        Settings.Set("Name", "Ä \"b\"");
        Settings.Remove("Sound");

        Device.UsePersistentData(second);
        // Reading the id also stores it, under the key DeviceId that is set again below.
        var id = Device.UniqueId;
        Assert.Equal("?", Settings.GetText("Name", "?"));

        // A missing backup is written again, even if no setting has changed.
        File.Delete(Path.Combine(second, "settings.json.copy"));
        Settings.Set("DeviceId", id);

        // Changing the folder makes the settings load from disk again, which stands for a restart.
        // The removed Sound yields its default, as does a text that is read as a number.
        Device.UsePersistentData(first);
        Assert.Equal((7, 25, "Ä \"b\""), (Settings.GetInt("Sound", 7), Settings.GetInt("Level"), Settings.GetText("Name")));
        Assert.Equal(3, Settings.GetInt("Name", 3));

        // The file is now 50 zero bytes, so the id can only be recovered from the copy beside it.
        File.WriteAllBytes(Path.Combine(second, "settings.json"), new byte[50]);
        Device.UsePersistentData(second);
        Assert.Equal(id, Device.UniqueId);
    }

    [Fact]
    public void Settings_changed_by_another_process_are_reloaded_and_kept()
    {
        Device.UsePersistentData(_folder);
        Settings.Set("Sound", 1);
        Assert.False(Settings.Has("Music"));

        // Changes are detected by the file's modification time.
        Thread.Sleep(20);
        File.WriteAllText(Path.Combine(_folder, "settings.json"), """{ "Sound": "1", "Music": "2" }""");
        Assert.Equal(2, Settings.GetInt("Music"));
        // The new value is added to the content written from outside, so Music is not lost to an
        // older state in memory.
        Settings.Set("Level", 3);
        var expected = File.ReadAllText(Path.Combine(_folder, "settings.json"));
        Assert.Equal("""{"Sound":"1","Music":"2","Level":"3"}""", expected);

        // The folder is deleted or the file damaged while the game runs.
        foreach (var damage in (Action<string>[])[File.Delete, file => File.WriteAllText(file, "{ half")])
        {
            damage(Path.Combine(_folder, "settings.json"));
            // Level already is 3, so the file has to be restored because of its condition, not
            // because a value changed.
            Settings.Set("Level", 3);
            Assert.Equal(expected, File.ReadAllText(Path.Combine(_folder, "settings.json")));
        }
    }

    [Fact]
    public void Settings_that_cannot_be_written_are_kept_in_memory()
    {
        // A folder with the name of the settings file makes writing it fail. Set must not throw,
        // and the values stay readable.
        Directory.CreateDirectory(Path.Combine(_folder, "settings.json"));
        Device.UsePersistentData(_folder);
        Settings.Set("Sound", 1);
        Settings.Set("Music", 2);
        Assert.Equal((1, 2), (Settings.GetInt("Sound"), Settings.GetInt("Music")));
    }

    [Fact]
    public void A_packaged_file_is_found_by_its_exact_key()
    {
        Utility.SafeWriteAllText(Path.Combine(_folder, "Icons", "Hero.svg"), "picture");
        Utility.SafeWriteAllText(Path.Combine(_folder, "secret.txt"), "");
        Package.UseFolder(Path.Combine(_folder, "Icons"));
        // The file exists on disk, but a path leading out of the package is not a key.
        Assert.Null(Package.Find("../secret.txt"));

        Package.UseFolder(_folder);
        // The extension may be left out, but upper and lower case must match, even where the file
        // system ignores case.
        Assert.Equal("picture", Package.ReadText("Icons/Hero"));
        Assert.Equal("picture", Package.ReadText("Icons/Hero.svg"));
        Assert.Null(Package.ReadBytes("icons/hero"));
        Assert.Equal(["Icons/Hero.svg"], Package.List("Icons"));
    }

    [Fact]
    public void The_settings_of_a_published_game_can_be_written_with_any_editor()
    {
        // Writes UTF-16 with a byte order mark, Windows line ends, spaces around the equals sign
        // and no final line end. The reader has to accept them all.
        File.WriteAllText(Path.Combine(_folder, "app.txt"), "ServerUrlPort = here:1\r\nSplashList = a.png", Encoding.Unicode);
        Package.UseFolder(_folder);
        Assert.Equal(("here:1", "a.png"), (AppUtil.GetServerUrlPort(), AppUtil.GetSplashList()));
    }

    [Fact]
    public void IsFirstRun_is_stored_as_the_version_of_the_program()
    {
        Device.UsePersistentData(_folder);
        var file = Path.Combine(_folder, "Version.txt");

        // Without the file the flag is false. Setting it to true writes the file, and setting it
        // to false deletes it.
        Assert.False(Utility.IsFirstRun);
        Utility.IsFirstRun = true;
        Assert.Equal(Device.Version, File.ReadAllText(file));
        Utility.IsFirstRun = false;
        Assert.False(File.Exists(file));
    }
}
