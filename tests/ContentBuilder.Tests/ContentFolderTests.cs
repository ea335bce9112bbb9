namespace Skirmish.ContentBuilder.Tests;

public sealed class ContentFolderTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("skirmish").FullName;

    public ContentFolderTests() => Write("texts/English.txt", "Toy_1_Name = Cart\nToy_3_Name = Kite\nToy_Slogan = Roll on");

    public void Dispose() => Utility.DeleteFolder(_root);

    [Fact]
    public void Content_is_converted_without_loss()
    {
        Write("records/ToyRes/1.json", """
            {
              // Comments and trailing commas are welcome.
              "Size": 2.5, "Mask": 18446744073709551615, "Finish": "Painted", "Place": [1, -0.5], "Paint": "#FF0000",
              "Parts": [
                { "Wheel": { "Steering": "90deg", "Shape": { "Circle": { "Radius": 0.4 }, "OnlyTestCenter": true } }, "Enable": false },
                { "Hook": {} },
              ],
              "Notes": { "All": [{ "LoudNote": { "Volume": 3 } }] },
              "Friends": [1, 0], "Slogan": "Toy_Slogan", "Spare": "Wheel",
            }
            """);
        Write("tables/map.json", """{ "Datas": [{ "Mode": "NORMAL" }] }""");
        Write("tables/role.json", """{ "Datas": [{ "Name": "@Toy_1_Name", "Desc": "@@home" }] }""");
        Write("texts/English/badword.txt", "drat");
        Write("art/Icons/Cart.svg", "<svg/>");

        Pack();

        var toy = ResMetaManager<ToyRes>.Instance.GetRes(1)!;
        Assert.Equal((1u, 2_500_000, ulong.MaxValue, Finish.Painted), (toy.ResId, toy.Size, toy.Mask, toy.Finish));
        Assert.Equal((new Vector2d(1_000_000L, -500_000L), new Color(1, 0, 0)), (toy.Place, toy.Paint));
        Assert.Equal([typeof(Wheel), typeof(Hook)], toy.Parts.Select(part => part.Type));
        var wheel = Assert.IsType<WheelRes>(toy.Parts[0].Meta);
        Assert.Equal((1_000_000, 1_570_796, false), (wheel.Radius, wheel.Steering, toy.Parts[0].Enable));
        Assert.Equal(400_000, Assert.IsType<ShapeCircleDefine>(wheel.Shape!.Meta).Radius);
        Assert.Contains("LoudNote{", Package.ReadText("Metas/ToyRes/1"));

        Assert.Equal(Msg.PVPMODE.Normal, Tables.MapInfo.Datas.Single().Mode);
        Assert.Equal(("Cart", "@home"), (Tables.Roles.Datas.Single().Name, Tables.Roles.Datas.Single().Desc));
        Assert.Equal("drat", ResUtility.ReadAssetText("txtres/badword"));
        Assert.Equal("Roll on", Texts.Get("Toy_Slogan"));
        Assert.Equal("<svg/>", Package.ReadText("art/Icons/Cart"));
    }

    [Theory]
    [InlineData("{ \"Sise\": 1 }", 1, "ToyRes has no member or type 'Sise'; did you mean Size?")]
    [InlineData("{\n\"Size\": \"big\" }", 2, "'big' is not a valid")]
    [InlineData("{ \"Size\": 0.1234567 }", 1, "more than six decimals")]
    [InlineData("{ \"IntervalMs\": 2.5 }", 1, "'2.5' is not a valid Int32")]
    [InlineData("{ \"Size\": 1,\n\"Size\": 2 }", 2, "'Size' is set twice")]
    [InlineData("{ \"Finish\": \"Gilded\" }", 1, "'Gilded' is not a valid Finish: Bare, Painted")]
    [InlineData("{ \"Place\": [1] }", 1, "has 2 values: x, y")]
    [InlineData("{ \"Paint\": \"red\" }", 1, "'red' is not a valid Color")]
    [InlineData("{ \"Parts\": [\n{ \"Wing\": {} }] }", 2, "PartRes has no member or type 'Wing'")]
    [InlineData("{ \"Parts\": [{ \"Stranger\": {} }] }", 1, "Stranger is not a Part")]
    [InlineData("{ \"Parts\": [{ \"Enable\": true }] }", 1, "a PartRes needs a type")]
    [InlineData("{ \"Parts\": [{ \"Wheel\": {}, \"Hook\": {} }] }", 1, "only one type is allowed, and Wheel is already set")]
    [InlineData("{ \"Parts\": [{ \"Wheel\": {\n\"Radios\": 1 } }] }", 2, "WheelRes has no member or type 'Radios'")]
    [InlineData("{ \"Parts\": [{ \"Wheel\": {} }, { \"Hook\": { \"A\": 1 } }] }", 1, "Hook has no parameters")]
    [InlineData("{ \"Parts\": [{ \"Hook\": {} }] }", 1, "a hook needs something before it")]
    [InlineData("{ \"Notes\": { \"All\": [{ \"Wheel\": {} }] } }", 1, "expected the name of a Note type")]
    [InlineData("{ \"IntervalMs\": 0 }", 1, "IntervalMs must be between 1 and 1000")]
    [InlineData("{ \"Friends\": [1,\n2] }", 2, "there is no ToyRes 2")]
    [InlineData("{ \"Slogan\": \"Toy_None\" }", 1, "there is no text Toy_None")]
    [InlineData("{ \"Slogan\": \"Slogan\" }", 1, "the key 'Slogan' does not begin with 'Toy_'")]
    [InlineData("{ \"Spare\": \"Stranger\" }", 1, "there is no Part 'Stranger'")]
    [InlineData("{ \"ResId\": 3 }", 1, "ResId is 3, but the file is named 1")]
    [InlineData("{\n\"Size\": }", 2, "")]
    [InlineData("[]", 1, "a ToyRes must be an object in braces")]
    public void Errors_in_records_are_reported_with_their_line(string text, int line, string expected)
    {
        Write("records/ToyRes/1.json", text);

        var problem = Assert.Single(Read().Problems.InOrder());

        Assert.EndsWith("1.json", problem.File);
        Assert.Equal(line, problem.Line);
        Assert.Contains(expected, problem.Text);
    }

    [Theory]
    [InlineData("tables/map.json", "{ \"Datas\": [{ \"Ide\": 1 }] }", "MapData has no member 'Ide'")]
    [InlineData("tables/map.json", "{ \"Datas\": [{ \"Weight\": -1 }] }", "'-1' is not valid for Weight")]
    [InlineData("tables/map.json", "{ \"Datas\": [{ \"Type\": \"MAPTYPE_CHESS\" }] }",
        "'MAPTYPE_CHESS' is not valid for Type, which is a MAPTYPE")]
    [InlineData("tables/role.json", "{ \"Datas\": [{ \"Name\": \"@Nobody\" }] }", "there is no text 'Nobody'")]
    [InlineData("tables/skin.json", "{ \"Datas\": [{ \"HeadPicId\": 9 }] }", "there is no headpicdatainfo 9")]
    [InlineData("tables/lvl.json", "{ \"Datas\": [{ \"Awards\": [{ \"Type\": \"SKIN\", \"Para\": [1100] }] }] }", "there is no skin 1100")]
    [InlineData("tables/experiencecardinfo.json", "{ \"Datas\": [{ \"Type\": \"ROLE_EXPERIENCE_CARD\", \"TargetId\": 9 }] }",
        "there is no role 9")]
    [InlineData("tables/task.json", "{ \"Datas\": [{ \"Cond\": { \"Type\": \"BUFF_KILL\", \"Para\": [3, 9, 0] } }] }",
        "there is no BuffRes 9")]
    [InlineData("tables/task.json", "{ \"Datas\": [{ \"Cond\": { \"Type\": \"WIN_PVP\" } }] }", "a Cond needs a Para")]
    [InlineData("tables/lvl.json", "{ \"Datas\": [{ \"Awards\": [{ \"Para\": [-60] }] }] }",
        "'-60' is not valid for Para, which is a non-negative integer")]
    [InlineData("tables/boxinfo.json", "{ \"Datas\": [{ \"Id\": 1 }, { \"Id\": 1, \"Lvl\": 2 }, { \"Lvl\": 2, \"Id\": 1 }] }",
        "boxinfo 1, 2 already exists")]
    [InlineData("tables/roles.json", "{}", "the game has no table with this name")]
    [InlineData("records/FunctionSeqRes/1.json", "{ \"Clips\": [{ \"FcPlayCharacterAnim\": { \"AnimName\": \"jump\" } }] }",
        "there is no animations/jump")]
    [InlineData("records/EntityRes/1.json", "{ \"ComMetas\": [{ \"ComPhysics2D\": {} }, { \"ComTransform2D\": {} }] }",
        "ComPhysics2D needs a ComTransform2D before it")]
    [InlineData("records/TouRes/1.json", "{}", "no class has its records in this folder")]
    [InlineData("records/ToyRes/2.json", "{}", "there is no text Toy_2_Name")]
    [InlineData("records/GuideRes/1.json", """{ "Clip": { "GcWaitTim": {} } }""", "GuideClipRes has no member or type 'GcWaitTim'")]
    [InlineData("records/GuideRes/1.json", """{ "Clip": { "GcCheckCondition": { "True": [{ "GcFinishGuide": {} }] } } }""",
        "not every path through")]
    public void Errors_in_tables_and_file_names_are_reported(string path, string text, string expected)
    {
        Write(path, text);

        Assert.Contains(expected, Assert.Single(Read().Problems.InOrder()).Text);
    }

    [Theory]
    [InlineData("", """{ "GcWaitNode": { "NodeId": 2 } }""")]
    [InlineData("there is no node with GuideId 1 and SubId 3", """{ "GcWaitNode": { "NodeId": 3 } }""")]
    [InlineData("", """{ "GcWaitNode": { "GoPath": "?UICart/Bell" } }""")]
    [InlineData("there is no node Horn", """{ "GcUIHighlightAreaCtrl": { "HlGoPath": ["UICart/Bell", "UICart/Horn"] } }""")]
    public void Nodes_that_a_guide_refers_to_must_exist_in_a_template(string expected, string step)
    {
        Write("templates/UI/UICart.xml", """
            <Screen><Button GuideId="1"/><Button GuideId="2" SubId="3"/><Button Name="Bell" GuideId="1"
              SubId="2"/></Screen>
            """);
        Write("records/GuideRes/1.json", $$"""
            { "Trigger": true, "Clip": { "GcSeq": { "Clips": [{{step}}, { "GcFinishGuide": {} }] } } }
            """);

        Assert.Equal(expected, string.Join('\n', Read().Problems.InOrder().Select(problem => problem.Text)));
    }

    [Theory]
    [InlineData("role", 26,
        "EntityRes 26", "EntityRes 626", "rigs/role26", "AbRes/Role/role26_0_show", "AbRes/Audio/Role/role26", "Icons/RolePortrait/26",
        "Icons/Skill/2604", "text Entity_26_Say_2", "text Skill_2604_Desc2", "text Talent_26_4_1_Desc")]
    [InlineData("skin", 2602, "outfit 2602")]
    [InlineData("crystalinfo", 32, "CrystalRes 32", "Icons/RuneIcon/32", "text Crystal_32_Desc2")]
    [InlineData("map", 1026, "MapConfig 1026")]
    [InlineData("titleinfo", 99, "title 99")]
    public void Everything_that_the_game_looks_up_by_a_rows_id_must_exist(string table, int id, params string[] expected)
    {
        Write($"tables/{table}.json", $$"""{ "Datas": [{ "Id": {{id}} }] }""");

        Assert.Empty(expected.Select(name => $"there is no {name}").Except(Read().Problems.InOrder().Select(problem => problem.Text)));
    }

    [Fact]
    public void Texts_of_a_mode_must_exist_for_both_teams()
    {
        Write("tables/map.json", """{ "Datas": [{ "Type": "MAPTYPE_KILL" }] }""");
        Write("texts/English_Modes.txt",
            "GameMode_10 = Quarrel\nGameModeDesc_10_1 = Rules\nGameModeTarget_10_0_1 = Win\nModeTarget_10_1 = Win");

        Assert.Equal(
            ["there is no UI/Battle/ModeDesc/UIModeDesc10", "there is no text GameTargetTips_10 or text GameTargetTips_10_1"],
            Read().Problems.InOrder().Select(problem => problem.Text).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("there is no outfit 2602", "{ \"skins\": { \"1\": {} } }")]
    [InlineData("there is no rigs/heron; did you mean rigs/hero?", "{ \"base\": \"heron\", \"skins\": { \"2\": {} } }")]
    [InlineData("the rig has no bone hand", "{ \"base\": \"hero\", \"skins\": { \"2\": {} }, \"slots\": [[\"cap\", \"hand\"]] }")]
    [InlineData("the rig has no slot cap", "{ \"base\": \"hero\", \"skins\": { \"2\": {} }, \"slots\": [[\"hat\", \"head\"]] }")]
    [InlineData("", "{ \"base\": \"hero\", \"skins\": { \"2\": {} } }")]
    public void Outfits_need_a_skin_in_a_valid_rig(string expected, string rig)
    {
        Write("tables/skin.json", """{ "Datas": [{ "Id": 2602 }] }""");
        Write("rigs/hero.json", """
            {
              "bones": [["head"]], "slots": [["cap", "head", "cap"]], "parts": { "cap": {} },
              "anims": { "nod": { "len": 1, "rot": { "head": [[0, 5]] }, "attach": { "cap": [[0, null]] } } }
            }
            """);
        Write("rigs/role26.json", rig);

        Assert.Equal(expected, Read().Problems.InOrder().FirstOrDefault()?.Text ?? "");
    }

    [Fact]
    public void Positions_outside_of_a_map_are_reported_even_if_they_are_inherited()
    {
        Write("texts/English_Maps.txt", "Map_1_Name = Yard\nMap_2_Name = Corner");
        Write("records/MapRes/1.json", """
            { "Picture": { "Legend": [{ "Sign": "." }], "Rows": ["....", "...."] },

              "BornPoints": [{ "Pos": [3.5, 1] }], "ArtRes": [{ "Pos": [-2, 1] }] }
            """);
        Write("records/MapRes/2.json", """
            {
              "Like": 1, "Picture": { "Rows": ["..", ".."] }
            }
            """);

        var problem = Assert.Single(Read().Problems.InOrder());

        Assert.EndsWith("2.json", problem.File);
        Assert.Equal((2, "(3.5, 1) is outside of the map, which has 2 by 2 cells"), (problem.Line, problem.Text));
    }

    [Fact]
    public void Unreachable_content_is_listed_with_its_reason()
    {
        Write("texts/English_Maps.txt", "Map_1_Name = Yard\nMap_2_Name = Fair\nToy_Lost = Lost");
        Write("tables/map.json", """{ "Datas": [{ "Id": 1 }] }""");
        Write("records/MapRes/1.json", """
            { "Picture": { "Legend": [{ "Sign": "." }], "Rows": ["."] }, "FixedEntities": [{ "ResId": 1 }] }
            """);
        Write("records/MapRes/2.json", """
            // Unreachable: for makers
            { "Like": 1, "FixedEntities": [{ "ResId": 2 }] }
            """);
        Write("records/EntityRes/1.json", """{ "ComMetas": [{ "ComTransform2D": {} }] }""");
        Write("records/EntityRes/2.json", """{ "ComMetas": [{ "ComTransform2D": {} }, { "ComPhysics2D": {} }] }""");
        Write("../src/Cart.cs", """var a = Texts.Get($"Toy_{id}_Name") + Texts.Get("Toy_Slogan");""");

        var unreachable = new Unreachable(Read().References, Path.Combine(_root, "src")).Find(Path.Combine(_root, "scenes"));

        Assert.Equal(["ComBase ComPhysics2D", "EntityRes 2", "MapConfig 2", "text Map_2_Name"], unreachable["for makers"]);
        Assert.Contains("ComBase ComMovement", unreachable[""]);
        Assert.Equal(["text Toy_Lost"], unreachable[""].Where(name => name.StartsWith("text", StringComparison.Ordinal)));
    }

    [Fact]
    public void Data_of_placed_entities_is_read_by_type()
    {
        Write("records/EntityRes/1.json", """{ "ComMetas": [{ "ComTransform2D": { "Height": 1.5 } }, { "ComPhysics2D": {} }] }""");
        Write("records/MapRes/1.json", """
            {
              "Picture": { "Legend": [{ "Sign": "." }], "Rows": ["."] },
              "FixedEntities": [{ "ResId": 1, "DynMetas": { "Metas": [{ "DynDropDownData": { "Height": 2 } }] } }]
            }
            """);
        Write("texts/English_Maps.txt", "Map_1_Name = Yard");

        Pack();

        var placed = ResMetaManager<MapConfig>.Instance.GetRes(1)!.FixedEntities.Single();
        Assert.Equal(2_000_000, Assert.IsType<DynDropDownData>(placed.DynMetas.Metas.Single()).Height);
        var first = ResMetaManager<EntityRes>.Instance.GetRes(placed.ResId)!.ComMetas[0];
        Assert.Equal((typeof(ComTransform2D), 1_500_000), (first.Type, ((ResMetaTransform2D)first.Meta!).Height));
    }

    [Fact]
    public void A_variant_inherits_from_another_record()
    {
        Write("records/EntityRes/1.json", """
            { "Name": "Beetle", "ComMetas": [{ "ComTransform2D": { "Height": 2, "HudHeight": 3 } }, { "ComPhysics2D": {} }] }
            """);
        Write("records/EntityRes/2.json", """
            { "Like": 1, "ComMetas": [{ "ComTransform2D": { "Height": 4 } }, { "ComMovement": {} }] }
            """);

        Pack();

        var variant = ResMetaManager<EntityRes>.Instance.GetRes(2)!;
        var transform = (ResMetaTransform2D)variant.ComMetas[0].Meta!;
        Assert.Equal(("Beetle", 4_000_000, 3_000_000), (variant.Name, transform.Height, transform.HudHeight));
        Assert.Equal([typeof(ComTransform2D), typeof(ComPhysics2D), typeof(ComMovement)], variant.ComMetas.Select(com => com.Type));
    }

    [Fact]
    public void Texts_that_templates_and_code_use_must_exist()
    {
        Write("templates/Cart.xml", """
            <Screen><Text Text="@Toy_Slogan" />
            <Text Text="@Toy_None" /><Text Text="@@home" /></Screen>
            """);
        Write("../src/Cart.cs", """var a = Texts.Get("Toy_Slogan") + Texts.Get($"Toy_{id}") + Texts.Get("Toy_Lost");""");

        var problems = new ContentFolder(Path.Combine(_root, "content"), Path.Combine(_root, "src")).Problems.InOrder();

        Assert.Equal(
            ["Cart.xml 2 there is no text Toy_None", "Cart.cs 1 there is no text Toy_Lost"],
            problems.Select(problem => $"{Path.GetFileName(problem.File)} {problem.Line} {problem.Text}"));
    }

    [Fact]
    public void Numbered_texts_must_exist_up_to_their_count()
    {
        Write("texts/English_Lobby.txt", "Tea_0 = Mint\nTea_Cnt = 2");
        var problem = Assert.Single(Read().Problems.InOrder());
        Assert.Equal((2, "there is no text Tea_1"), (problem.Line, problem.Text));
    }

    [Theory]
    [InlineData("English_Lobby", "Toy_3_Name = Kite", "the text Toy_3_Name already exists in line 2 of English.txt")]
    [InlineData("English_Lobby", "Tea = Mint\n// Tea = Sage\nTea = Thyme", "the text Tea already exists in line 1 of English_Lobby.txt")]
    [InlineData("German", "Toy_3_Name = Drachen", "")]
    public void Duplicate_texts_are_reported(string file, string texts, string expected)
    {
        Write($"texts/{file}.txt", texts);
        Assert.Equal(expected, string.Join('\n', Read().Problems.InOrder().Select(problem => problem.Text)));
    }

    [Fact]
    public void Missing_translations_fall_back_to_English()
    {
        Write("texts/German.txt", """
            // Spielzeug
            Toy_1_Name = Karren
            "A toy or two" = Ein "Spielzeug"
            "It\nrolls" = Es\nrollt
            """);
        Write("texts/English_Lobby.txt", "Lobby = Square");
        Write("tables/role.json", """
            { "Datas": [{ "Name": "@Toy_1_Name", "Desc": "@Lobby" }, { "Name": "A toy or two", "Desc": "It\nrolls" }, { "Name": "Kite" }] }
            """);

        Pack();

        var german = Msg.RoleInfo.Parser.ParseFrom(Package.ReadBytes("German/resbin/role.bin"));
        Assert.Equal(
            ["Karren", "Square", "Ein \"Spielzeug\"", "Es\nrollt", "Kite", ""],
            german.Datas.SelectMany(role => (string[])[role.Name, role.Desc]));
        Assert.Contains("Toy_1_Name = Karren", Package.ReadText("Localization/German"));
        Assert.Equal("Lobby = Square", Package.ReadText("Localization/German_Lobby"));

        Write("texts/German.txt",
            "Toy_1_Name = Karren\nToy_3_Nam = Drachen\nToy_3_Name Drachen\nToy_3_Name = {0} Drachen\n\"Toy\" = Spielzeug");
        Assert.Equal(
            [
                (2, "English.txt has no Toy_3_Nam; did you mean Toy_3_Name?"), (3, "expected 'key = text'"),
                (4, "the English text has no {0}"), (5, "there is no text \"Toy\""),
            ],
            Read().Problems.InOrder().Select(problem => (problem.Line, problem.Text)));
    }

    [Fact]
    public void Only_changed_files_are_written()
    {
        Write("records/ToyRes/1.json", "{}");
        Write("art/a.svg", "a");
        Write("art/b.svg", "b");
        Pack();
        var before = Times();

        File.Delete(Path.Combine(_root, "content/art/b.svg"));
        Write("records/ToyRes/1.json", """{ "Size": 3 }""");
        Pack();

        var after = Times();
        Assert.Equal(["English/files.txt", "Metas/ToyRes/1.json"], after.Except(before).Select(file => file.Key).Order());
        Assert.Equal(["art/b.svg"], before.Keys.Except(after.Keys));
    }

    [Fact]
    public void Packing_into_a_copy_of_the_folder_does_not_change_the_original()
    {
        Write("art/a.svg", "a");
        Pack();
        var before = Times();
        File.Copy(Path.Combine(_root, "packed.list"), Path.Combine(_root, "copy.list"));

        Read().Pack(Path.Combine(_root, "copy"));

        Assert.Equal(before, Times());
    }

    private Dictionary<string, DateTime> Times() =>
        Directory.EnumerateFiles(Path.Combine(_root, "packed"), "*", SearchOption.AllDirectories)
            .ToDictionary(path => Path.GetRelativePath(Path.Combine(_root, "packed"), path).Replace('\\', '/'), File.GetLastWriteTimeUtc);

    private ContentFolder Read() => new(Path.Combine(_root, "content"));

    private void Pack()
    {
        var content = Read();
        Assert.Empty(content.Problems.InOrder());
        content.Pack(Path.Combine(_root, "packed"));

        Package.UseFolder(Path.Combine(_root, "packed"));
        Localization.CreateInstance();
        ResUtility.NotifyResUpdate();
    }

    private void Write(string path, string text) => Utility.SafeWriteAllText(Path.Combine(_root, "content", path), text);
}
