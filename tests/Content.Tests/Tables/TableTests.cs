using Google.Protobuf;

namespace Skirmish.Content.Tests;

public sealed class TableTests : GameFolderTests
{
    private const string RoleFile = "resbin/role.bin";

    [Fact]
    public void Tables_are_loaded_on_demand_and_reloaded_after_an_update()
    {
        Assert.Empty(Tables.Roles.Datas);

        Pack("English/" + RoleFile, new Msg.RoleInfo { Datas = { new Msg.Role { Id = 11, Name = "first" } } });
        var rows = -1;
        Tables.Roles.ReloadCallback += CountRows;
        Update();
        Tables.Roles.ReloadCallback -= CountRows;

        Assert.Equal(1, rows);
        Assert.Equal("first", Tables.GetRoleInfo(11)!.Name);
        Assert.Null(Tables.GetRoleInfo(12));

        void CountRows() => rows = Tables.Roles.Datas.Count;
    }

    [Fact]
    public void A_damaged_download_is_logged_and_deleted_and_the_packaged_file_is_used()
    {
        Pack("English/" + RoleFile, new Msg.RoleInfo { Datas = { new Msg.Role { Id = 11 } } });
        Update();
        Download("d1/" + RoleFile, [0xFF, 0xFF, 0xFF]);
        var lines = new List<string>();
        Log.Written += OnWritten;

        Assert.NotNull(Tables.GetRoleInfo(11));

        Log.Written -= OnWritten;
        Assert.Contains(RoleFile, Assert.Single(lines));
        Assert.False(File.Exists(ResUtility.LocalizedDataPath + "d1/" + RoleFile));

        void OnWritten(LogEntry entry) => lines.Add(entry.Text);
    }

    [Fact]
    public void Every_table_can_be_read()
    {
        foreach (var table in Tables.All)
            Pack("English/" + table.ResPath, []);
        Update();

        Assert.NotEmpty(Tables.All);
        foreach (var table in Tables.All)
        {
            var rows = table.GetType().GetProperties().Single(property => property.Name is "Data" or "Datas" or "Dict");
            Assert.NotNull(rows.GetValue(table));
        }
    }

    [Fact]
    public void Lookups_return_the_first_row_of_a_key_except_for_skins()
    {
        Pack("English/" + RoleFile, new Msg.RoleInfo
        {
            Datas = { new Msg.Role { Id = 1, Name = "a" }, new Msg.Role { Id = 1, Name = "b" } },
        });
        Pack("English/resbin/skin.bin", new Msg.SkinInfo
        {
            Datas = { new Msg.SkinData { Id = 1, Name = "a" }, new Msg.SkinData { Id = 1, Name = "b" } },
        });
        Update();

        Assert.Equal("a", Tables.GetRoleInfo(1)!.Name);
        Assert.Equal("b", Tables.Skins.GetData(1)!.Name);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 1u)]
    [InlineData(15, 10u)]
    [InlineData(25, 20u)]
    public void The_best_chest_for_a_level_is_selected(uint level, uint? expected)
    {
        Pack("English/resbin/boxinfo.bin", new Msg.BoxInfo
        {
            Datas = { new Msg.BoxData { Id = 5, Lvl = 10 }, new Msg.BoxData { Id = 5, Lvl = 1 }, new Msg.BoxData { Id = 5, Lvl = 20 } },
        });
        Update();

        Assert.Equal(expected, Tables.GetBoxDataById(5, level)?.Lvl);
        Assert.Null(Tables.GetBoxDataById(6, level));
    }

    [Theory]
    [InlineData("2018-03-15", 0, "2018.3")]
    [InlineData("2018-03-15", 1, "2018.3")]
    [InlineData("2018-03-15", 11, "2019.1")]
    [InlineData("2018/03/15", 2, "0001.2")]
    public void Seasons_are_numbered_by_month(string begin, uint season, string month)
    {
        Pack("English/resbin/common.bin", new Msg.CommonInfo { RankSeasonBeginTime = begin });
        Update();

        Assert.Equal(month, Tables.GetSeasonTimeTxt(season));
    }

    [Fact]
    public void The_skin_of_a_season_is_searched_from_the_lowest_rank()
    {
        var skin = new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { 1203 } };
        Pack("English/resbin/rankseasoneval.bin", new Msg.RankSeasonEvalInfo
        {
            Datas =
            {
                new Msg.RankSeasonEvalData { Season = 1, Cup = 1, Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Money } } },
                new Msg.RankSeasonEvalData { Season = 1, Cup = 2, WinCount = 10, Awards = { skin } },
                new Msg.RankSeasonEvalData { Season = 2, Cup = 1 },
                new Msg.RankSeasonEvalData { Season = 2, Cup = 3, Awards = { skin } },
            },
        });
        Update();

        Tables.GetRankSeasonSkinAward(1, out var dan, out var skinId, out var wins);
        Assert.Equal((2u, 1203u, 10u), (dan, skinId, wins));

        Tables.GetRankSeasonSkinAward(2, out dan, out skinId, out _);
        Assert.Equal((2u, 0u), (dan, skinId));
    }

    [Fact]
    public void A_record_is_only_downloaded_if_its_digest_has_changed()
    {
        var record = new Msg.ActivityGroupData { Group = 12, Name = "cake" };
        var md5 = Utility.GetMd5(record.ToByteArray()).ToLowerInvariant();
        new PbNetResHolder<Msg.ActivityGroupData>("actg_12").SetServerData(record);

        var holder = new PbNetResHolder<Msg.ActivityGroupData>("actg_12");
        var updates = 0;
        holder.UpdateCallback += () => updates++;
        holder.SetMd5(md5);
        holder.SetMd5(md5);
        Assert.Equal((record, false, 1), (holder.Data, holder.NeedUpdate, updates));

        holder.SetMd5("another");
        Assert.Equal((record, true, 1), (holder.Data, holder.NeedUpdate, updates));

        holder.SetData(record);
        holder.SetMd5("a third");
        Assert.Equal((false, 2), (holder.NeedUpdate, updates));
    }

    [Fact]
    public void A_record_whose_cached_file_is_locked_is_downloaded_again()
    {
        var record = new Msg.ActivityGroupData { Group = 14 };
        new PbNetResHolder<Msg.ActivityGroupData>("actg_14").SetServerData(record);
        var path = Path.Combine(Device.DataFolder, "Pb", "actg_14.dat");
        using var locked = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

        var holder = new PbNetResHolder<Msg.ActivityGroupData>("actg_14");
        holder.SetMd5(Utility.GetMd5(record.ToByteArray()).ToLowerInvariant());

        Assert.True(holder.NeedUpdate);
    }

    [Fact]
    public void A_record_that_cannot_be_cached_is_still_used()
    {
        var holder = new PbNetResHolder<Msg.ActivityGroupData>("actg_13");
        var record = new Msg.ActivityGroupData { Group = 13 };
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, "Pb", "actg_13.dat"));

        holder.SetServerData(record);

        Assert.Equal((record, false), (holder.Data, holder.NeedUpdate));
    }
}
