namespace Skirmish.Battle.Tests;

/// <summary>Slot 0 contains the fighter of a player, and slot 1 that of an enemy.</summary>
public sealed class InputClipTests : IDisposable
{
    private const FsParamIndex Store = FsParamIndex.Param4;

    private readonly WholeBattle _battle = new(2);
    private readonly FsParam _param = new();

    public InputClipTests()
    {
        _battle.RunSeconds(2);
        _param.SetEntity(0, Player.RoleEntity);
        _param.SetEntity(1, _battle.Players[1].RoleEntity);
    }

    private BattlePlayer Player => _battle.Players[0];

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData(true, -1)]
    [InlineData(false, 0)]
    public void FcMonitorMoveInput_stores_the_movement_input_and_can_keep_the_last_one(bool keepsValue, long finalX)
    {
        Player.IsOnline = true;
        Player.MoveDirection = Vector2d.Left;
        var sequence = Play(Clip(new FcMonitorMoveInputMeta { StoreIndex = Store, KeepVal = keepsValue }));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Left, _param.GetVector(4));

        Player.MoveDirection = Vector2d.Zero;
        sequence.UpdateFrame();
        Assert.Equal(new Vector2d(finalX * FixedMath.One, 0L), _param.GetVector(4));
    }

    [Fact]
    public void FcMonitorMoveInput_aims_at_the_nearest_enemy_if_a_bot_controls_the_player()
    {
        BattleFixture.Define(900191, BattleFixture.Com<ComTransform2D>());
        var enemy = _battle.Players[1].RoleEntity!;
        var start = enemy.Transform2D.Pos + Vector2d.Right * 3;
        Player.IsHangUp = true;
        _param.SetEntity(0, _battle.Context.EntityMgr.CreateEntity(new() { ResId = 900191, OwnerPlayer = Player, CampId = Player.CampId }));
        var sequence = Play(Clip(new FcMonitorMoveInputMeta
        {
            StoreIndex = Store, AiItvlMs = 80, AiPos = new() { Type = PosParamType.FixedPos, Pos = start }, AiBiasMax = 0,
        }));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Right, _param.GetVector(4));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Left, _param.GetVector(4));
    }

    private static FunctionClipRes Clip(FcMonitorMoveInputMeta meta)
    {
        var clip = BattleFixture.Clip<FcMonitorMoveInput>(meta);
        clip.DurationMs = 1000;
        return clip;
    }

    private FunctionSeq Play(FunctionClipRes clip)
    {
        var sequence = new FunctionSeq();
        sequence.Initialize(new FunctionSeqRes { Clips = [clip] }, _battle.Context);
        sequence.Start(_param, 0);
        return sequence;
    }
}
