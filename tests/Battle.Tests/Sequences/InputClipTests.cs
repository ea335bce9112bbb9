namespace Skirmish.Battle.Tests;

/// <summary>A player's hero is in slot 0, another one in slot 1.</summary>
public sealed class InputClipTests : IDisposable
{
    private const FsParamIndex Store = FsParamIndex.Param4;

    private readonly WholeBattle _battle = new(2);
    private readonly FsParam _param = new();

    public InputClipTests()
    {
        _battle.RunSeconds(2);
        _param.SetEntity(0, Hero.RoleEntity);
        _param.SetEntity(1, _battle.Players[1].RoleEntity);
    }

    private BattlePlayer Hero => _battle.Players[0];

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData(true, -1)]
    [InlineData(false, 0)]
    public void A_sequence_is_steered_with_the_stick(bool keeps, long after)
    {
        Hero.IsOnline = true;
        Hero.MoveDirection = Vector2d.Left;
        var sequence = Play(Clip(new FcMonitorMoveInputMeta { StoreIndex = Store, KeepVal = keeps }));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Left, _param.GetVector(4));

        Hero.MoveDirection = Vector2d.Zero;
        sequence.UpdateFrame();
        Assert.Equal(new Vector2d(after * FixedMath.One, 0L), _param.GetVector(4));
    }

    [Fact]
    public void While_nobody_steers_the_nearest_enemy_is_aimed_at()
    {
        BattleFixture.Define(900191, BattleFixture.Com<ComTransform2D>());
        var enemy = _battle.Players[1].RoleEntity!;
        var start = enemy.Transform2D.Pos + Vector2d.Right * 3;
        Hero.IsHangUp = true;
        _param.SetEntity(0, _battle.Context.EntityMgr.CreateEntity(new() { ResId = 900191, OwnerPlayer = Hero, CampId = Hero.CampId }));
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
