/*
 * Checks that player commands survive their network format and can be executed in a battle. One
 * list of samples, with a command for each message type, feeds the round trip and the test with
 * empty data. The last test executes role changes against a real player.
 */
using System.Reflection;
using Google.Protobuf;

namespace Skirmish.Battle.Tests;

public sealed class FrameCommandTests : BattleFixture
{
    private const uint Role = 900_151;

    /// <summary>
    /// Comes from a packed value, so packing it again loses nothing and the round trip can compare
    /// exactly.
    /// </summary>
    private static readonly Vector2d Up = FrameCommandHelper.UnpackDir(901, CommandMove.AnglePart);

    /// <summary>
    /// The order has to follow the numeric values of the message types, because they are compared
    /// as a sequence. A new type needs a sample at its place. Negative numbers check that signs
    /// survive.
    /// </summary>
    private static readonly FrameCommand[] Samples =
    [
        new CommandMove { Dir = Up, Pos = new(12_340_000, -560_000), SendFrame = 78 },
        new CommandOffline(),
        new CommandSkillInput { Index = 2, InputType = SkillInputType.Release, Param1 = 3, Param2 = -4 },
        new CommandPlayerReady(),
        new CommandChangeRole { RoleId = 11 },
        new CommandReloadWeapon(),
        new CommandSetting { SettingList = { new(Msg.SETTYPE.Attacktype, 1), new(Msg.SETTYPE.Voice, 0) } },
        new CommandAttack { Active = true, Direction = Vector2d.Right },
        new CommandSignal { Id = 100 },
        new CommandExpression { Id = 5 },
        new CommandHook(),
        new CommandProp(),
        new CommandFinishGame(),
        new CommandPickSkill { SlotIdx = 2 },
        new CommandTakeCover(),
        new CommandChangeCrystalPage { RoleId = 11, PageId = 2 },
        new CommandUseItem { ItemId = 6 },
        new CommandChooseTalent { Level = 3, Option = 1 },
        new CommandPosSignal { X = 7, Y = 8 },
    ];

    public static TheoryData<FrameCommand> Commands => [.. Samples];

    [Fact]
    public void Each_message_type_has_a_command() =>
        Assert.Equal(Enum.GetValues<Msg.SEQTYPE>(), Samples.Select(command => command.SeqType));

    [Theory]
    [MemberData(nameof(Commands))]
    public void A_command_is_unchanged_after_packing_and_unpacking(FrameCommand command)
    {
        // The message passes through its serialized bytes, so a value that the wire format cannot
        // carry would show up here.
        var data = new Msg.SeqData { Type = command.SeqType };
        command.Pack(data);
        var unpacked = FrameCommandHelper.Alloc(command.SeqType)!;
        unpacked.Unpack(Msg.SeqData.Parser.ParseFrom(data.ToByteArray()));

        // Reflection compares the public instance fields, so a new one that is not packed fails as
        // soon as its sample has a value other than the default.
        foreach (var field in command.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            Assert.Equal(field.GetValue(command), field.GetValue(unpacked));
    }

    [Theory]
    [MemberData(nameof(Commands))]
    public void Commands_without_data_or_without_an_entity_of_the_player_cause_no_errors(FrameCommand command)
    {
        AddPlayer(1, 1, Role);
        // No player was added with the number 0, and player 1 has no entity. The test asserts
        // nothing itself; an exception makes it fail.
        foreach (var player in new uint[] { 0, 1 })
        {
            command.PlayerID = player;
            command.Unpack(new Msg.SeqData());
            command.Exec(Context);
        }
    }

    [Fact]
    public void A_player_cannot_change_to_a_role_that_they_do_not_have()
    {
        var player = AddPlayer(1, 1, Role);
        Context.Options.RoleChooseType = RoleChooseType.ChooseOnStart;
        new CommandChangeRole { PlayerID = 1, RoleId = Role + 1 }.Exec(Context);
        Assert.Equal(0u, player.RoleId);

        // The same command with the role that the player has succeeds, which shows that the first
        // was refused for its role and not because changes were disabled.
        new CommandChangeRole { PlayerID = 1, RoleId = Role }.Exec(Context);
        Assert.Equal(Role, player.RoleId);
    }
}
