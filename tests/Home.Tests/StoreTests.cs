using Microsoft.Data.Sqlite;

namespace Skirmish.Home.Tests;

/// <summary>What somebody owns is still there, whatever has happened to the file.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("store");

    private string File => Path.Combine(_folder.FullName, "home.db");

    public StoreTests()
    {
        using var store = new Store(File);
        store.Get<Account>("ada").RoleTimes[1] = 7;
        store.Get<Account>("ben").RoleTimes[1] = 8;
        store.Commit();
    }

    [Fact]
    public void A_damaged_record_is_left_alone_and_takes_no_other_with_it()
    {
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'ada'");
        using (var store = new Store(File))
        {
            Assert.Throws<InvalidDataException>(() => store.Get<Account>("ada"));
            Assert.Null(store.Find<Account>("ada"));
            Assert.Equal(8u, store.All<Account>().Single().RoleTimes[1]);
            store.Get<Account>("ben").RoleTimes[1] = 9;
            store.Commit();
        }
        Assert.Equal("FFFF", Run("SELECT hex(body) FROM record WHERE id = 'ada'"));
    }

    [Fact]
    public void Friends_of_somebody_whose_record_is_damaged_come_in_as_ever()
    {
        Run("DELETE FROM record");
        using (var house = new House(new Store(File)))
        {
            house.Enter("cat");
            house.Ask(house.Enter("dan"), new Msg.CSReqFollowPlayer { Id = "cat" });
        }
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'cat'");

        using (var house = new House(new Store(File)))
            house.Enter("dan");
    }

    [Fact]
    public void A_damaged_file_is_noticed_at_once_and_stays_as_it_is()
    {
        using (var file = System.IO.File.OpenWrite(File))
        {
            file.Position = 4096;
            file.Write(new byte[4000]);
        }
        var before = System.IO.File.ReadAllBytes(File);
        for (var i = 0; i < 2; i++)
            Assert.Throws<InvalidDataException>(() => HomeServer.Open(_folder));
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private string? Run(string sql)
    {
        using var file = new SqliteConnection($"Data Source={File};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() as string;
    }
}
