/*
 * Sends randomly filled commands to a running four-player battle, and passes if no exception
 * escapes. Fill walks the protobuf descriptor of a message and sets its single fields from
 * NextNumber, calling itself through FillAndReturn for nested messages. Messages whose type yields
 * a usable command are unpacked and sent, and the battle advances one frame on every tenth pass.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Battle.Tests;

/// <summary>All clients execute the commands of the others, so invalid data must not abort a frame.</summary>
public class RandomCommandTests
{
    private readonly FastRandom _random = new();

    [Fact]
    public void Commands_with_random_data_do_not_abort_a_frame()
    {
        using var battle = new WholeBattle(4);
        for (var i = 0; i < 10000; i++)
        {
            var data = new Msg.SeqData();
            Fill(data);
            if (FrameCommandHelper.Alloc(data.Type) is PlayerCommand command and not CommandPickSkill)
            {
                // Six values for four players, so that some commands name a player who is not in
                // the battle.
                command.PlayerID = (uint)_random.NextInt(6);
                command.Unpack(data);
                battle.Context.FrameSynchr.SendCommand(command);
            }

            if (i % 10 == 0)
                battle.Run(1);
        }
    }

    private void Fill(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder().Where(field => !field.IsRepeated))
        {
            // A nested message is null until it is set, so an empty one is created and filled. A
            // message type that contained itself would recurse without end, and a field of an
            // unlisted type, such as a string, fails the test instead of staying unset.
            field.Accessor.SetValue(message, field.FieldType switch
            {
                FieldType.UInt32 => (uint)NextNumber(),
                FieldType.Int32 => (int)NextNumber(),
                FieldType.Int64 => NextNumber(),
                FieldType.Enum => _random.NextInt(20),
                FieldType.Message => FillAndReturn(field.MessageType.Parser.ParseFrom([])),
                _ => throw new NotSupportedException(field.FullName),
            });
        }
    }

    private IMessage FillAndReturn(IMessage message)
    {
        Fill(message);
        return message;
    }

    /// <summary>Returns a small number, which is more often valid, or any number.</summary>
    private long NextNumber() =>
        _random.NextInt(2) == 0 ? _random.NextLong(-5, 1000) : _random.NextRandom() - (long.MaxValue >> 1);
}
