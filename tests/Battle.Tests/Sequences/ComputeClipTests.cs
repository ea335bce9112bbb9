/*
 * Checks clips that calculate numbers, vectors and positions, or draw random ones, and write them
 * to the blackboard. Most tests play one clip without a duration and read the slot directly
 * afterwards, because such a clip finishes within Play. The clip that computes in every frame and
 * the sequence with changed time need Run. Fixed-point values use One = 1,000,000, so 2_500_000
 * stands for 2.5. Vector results are compared through AssertNear with a small tolerance.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The results are stored in slot 4.</summary>
public sealed class ComputeClipTests : ClipFixture
{
    private const FsParamIndex Store = FsParamIndex.Param4;
    private const int Slot = (int)Store;

    /// <summary>
    /// Multiply rescales its result, 1.5 * 1.5 = 2.25, while MultiplyInt keeps the raw product of
    /// both numbers. Division cuts off toward zero, so -7 / 2 is -3, and a divisor of 0 gives 0.
    /// long.MinValue / -1 has no valid result and would throw in plain C#, but here it stays
    /// long.MinValue. An unknown operator gives 0.
    /// </summary>
    [Theory]
    [InlineData(ComputeOperator.Minus, 2_500_000, 500_000, 2_000_000)]
    [InlineData(ComputeOperator.Multiply, 1_500_000, 1_500_000, 2_250_000)]
    [InlineData(ComputeOperator.MultiplyInt, 1_500_000, 1_500_000, 2_250_000_000_000)]
    [InlineData(ComputeOperator.Divide, 1_000_000, 3_000_000, 333_333)]
    [InlineData(ComputeOperator.Divide, 1_000_000, 0, 0)]
    [InlineData(ComputeOperator.DivideInt, -7, 2, -3)]
    [InlineData(ComputeOperator.DivideInt, 7, 0, 0)]
    [InlineData(ComputeOperator.DivideInt, long.MinValue, -1, long.MinValue)]
    [InlineData(ComputeOperator.Abs, -500, 0, 500)]
    [InlineData((ComputeOperator)77, 5, 5, 0)]
    public void FcCompute_calculates_with_fixed_point_numbers(ComputeOperator opt, long a, long b, long result)
    {
        Play(Clip<FcCompute>(new FcComputeMeta { Items = [new() { Opt = opt, Arg1 = Length(a), Arg2 = Length(b), StoreIndex = Store }] }));
        Assert.Equal(result, Param.GetLong(Slot));
    }

    /// <summary>
    /// The numbers wrap at 32 bits before they are stored as a long: 65536 * 65536 is 2^32, which
    /// leaves 0.
    /// </summary>
    [Theory]
    [InlineData(ComputeOperator.Divide, -7, 2, -3)]
    [InlineData(ComputeOperator.Multiply, 65536, 65536, 0)]
    [InlineData(ComputeOperator.Divide, int.MinValue, -1, int.MinValue)]
    public void FcIntCompute_calculates_with_32_bit_integers(ComputeOperator opt, int a, int b, long result)
    {
        Play(Clip<FcIntCompute>(new FcIntComputeMeta
        {
            Items = [new() { Opt = opt, Arg1 = Number(a), Arg2 = Number(b), StoreIndex = Store }],
        }));
        Assert.Equal(result, Param.GetLong(Slot));
    }

    /// <summary>
    /// All rows start with the vector (3, 4). Lerp moves toward the second vector, which is left at
    /// zero, so a quarter of the way leaves (2.25, 3), and a factor of 2 is limited to 1 and ends
    /// at (0, 0). Rotate takes degrees here, whereas FcVecRotate below gets radians.
    /// </summary>
    [Theory]
    [InlineData(VecComputeOperator.Normalize, One, 600_000, 800_000)]
    [InlineData(VecComputeOperator.Divide, 0, 0, 0)]
    [InlineData(VecComputeOperator.Lerp, One / 4, 2_250_000, 3_000_000)]
    [InlineData(VecComputeOperator.Lerp, 2 * One, 0, 0)]
    [InlineData(VecComputeOperator.Rotate, 90 * One, -4 * One, 3 * One)]
    public void FcVecCompute_calculates_with_vectors(VecComputeOperator opt, long number, long x, long y)
    {
        var item = new FcVecComputeItem
        {
            Opt = opt, Vec1 = new() { Fixed = new(3 * One, 4 * One) }, Long2 = Length(number), StoreIndex = Store,
        };
        Play(Clip<FcVecCompute>(new FcVecComputeMeta { Items = [item] }));
        AssertNear(new(x, y), Param.GetVector(Slot));
    }

    [Fact]
    public void FcRealtimeCompute_continues_with_its_previous_results_in_every_frame()
    {
        var increment = new FcComputeItem
        {
            Arg1 = new() { Type = LengthParamType.SelectedLong, Index1 = Store }, Arg2 = Length(One), StoreIndex = Store,
        };
        // The same item is listed twice and reads the slot that it writes, so the second one
        // builds on the first. Two additions in each of three frames give 6, and Play itself adds
        // nothing.
        Play(Clip<FcRealtimeCompute>(new FcRealtimeComputeMeta { Items = [increment, increment] }), 1000);
        Run(3);
        Assert.Equal(6 * One, Param.GetLong(Slot));
    }

    // Offsets start at (2, 3). The target is at (5, 0).
    public static TheoryData<FunctionClipRes, long, long> Vectors => new()
    {
        {
            Clip<FcAddOffset>(new FcAddOffsetMeta { Pos = At(2, 3), Offset = new() { Offset = Vector2d.One }, StoreIndex = Store }),
            3 * One,
            4 * One
        },
        { Clip<FcGetOffset>(new FcGetOffsetMeta { StartPos = At(2, 3), EndPos = PosOfEntity(1), StoreIndex = Store }), 3 * One, -3 * One },
        { Clip<FcGetPos>(new FcGetPosMeta { Pos = PosOfEntity(1), StoreIndex = Store }), 5 * One, 0 },
        {
            Clip<FcGridCenter>(new FcGridCenterMeta
            {
                Pos = new() { Type = PosParamType.FixedPos, Pos = new(2_300_000, -200_000) }, StoreIndex = Store,
            }),
            2_500_000,
            -500_000
        },
        {
            Clip<FcVecRotate>(new FcVecRotateMeta
            {
                Vec = new() { Offset = Vector2d.Right }, Rot = new() { Rad = FixedMath.PiOver2 }, StoreIndex = Store,
            }),
            0,
            One
        },
        {
            Clip<FcVecScale>(new FcVecScaleMeta { Vec = new() { Offset = Vector2d.One }, Scale = Length(3 * One), StoreIndex = Store }),
            3 * One,
            3 * One
        },
    };

    /// <summary>
    /// The grid row shows that cells are found by rounding down: 2.3 lies in the cell from 2 to 3
    /// with center 2.5, and -0.2 in the cell from -1 to 0 with center -0.5. Cutting off toward zero
    /// would give 0.5 there.
    /// </summary>
    [Theory]
    [MemberData(nameof(Vectors))]
    public void Vector_clips_store_positions_and_offsets(FunctionClipRes clip, long x, long y)
    {
        Play(clip);
        AssertNear(new(x, y), Param.GetVector(Slot));
    }

    [Fact]
    public void FcRandomPosOnAnnulus_distributes_points_evenly_on_a_circle()
    {
        Play(Clip<FcRandomPosOnAnnulus>(new FcRandomPosOnAnnulusMeta
        {
            Pos = At(2, 3), Radius = Length(2 * One), Cnt = Number(4), StoreIndex = Store,
        }));
        // Four points are 90 degrees apart, beginning to the right of the center (2, 3) at radius
        // 2. They go to consecutive slots from 4 to 7.
        Vector2d[] expected = [new(4 * One, 3 * One), new(2 * One, 5 * One), new(0, 3 * One), new(2 * One, One)];
        for (var i = 0; i < 4; i++)
            AssertNear(expected[i], Param.GetVector(Slot + i));
    }

    // All clients must draw the same number of random numbers.
    public static TheoryData<FunctionClipRes, int> Draws => new()
    {
        { Clip<FcRandomDir>(), 0 },
        { Clip<FcRandomDir>(new FcRandomDirMeta { StoreIndex = Store }), 1 },
        { Clip<FcRandomPosInCircle>(new FcRandomPosInCircleMeta { Pos = At(2, 3), Cnt = Number(3) }), 0 },
        { Clip<FcRandomPosInCircle>(new FcRandomPosInCircleMeta { Pos = At(2, 3), Cnt = Number(3), Radius = Length(-One) }), 0 },
        { Clip<FcRandomPosInCircle>(new FcRandomPosInCircleMeta { Pos = At(2, 3), Cnt = Number(3), Radius = Length(One) }), 6 },
        {
            Clip<FcRandomPosInAnnulus>(new FcRandomPosInAnnulusMeta
            {
                Pos = At(2, 3), Cnt = Number(3), InRadius = Length(One), OutRadius = Length(One),
            }),
            3
        },
        {
            Clip<FcRandomPosInAnnulus>(new FcRandomPosInAnnulusMeta
            {
                Pos = At(2, 3), Cnt = Number(3), InRadius = Length(One), OutRadius = Length(2 * One),
            }),
            6
        },
    };

    /// <summary>
    /// Each point in a circle takes two draws, so 3 points take 6. An annulus with equal radii
    /// needs only one per point, and a radius of zero or less needs none.
    /// </summary>
    [Theory]
    [MemberData(nameof(Draws))]
    public void Clips_draw_a_fixed_number_of_random_numbers(FunctionClipRes clip, int draws)
    {
        // Both generators start from the same seed, and this one is advanced by the expected
        // number of draws. If the clip draws more or fewer numbers, the two are out of step and
        // their next numbers differ.
        var expected = new FastRandom();
        expected.InitSeed(Context.BattleId);
        Context.Random.InitSeed(Context.BattleId);
        for (var i = 0; i < draws; i++)
            expected.NextRandom();

        Play(clip);
        Assert.Equal(expected.NextRandom(), Context.Random.NextRandom());
    }

    [Fact]
    public void A_sequence_can_skip_to_the_end_of_a_clip_and_run_faster()
    {
        var jump = Clip<FcModifyTime>(new FcModifyTimeMeta { Type = ModifyTimeType.ToClipEnd });
        var speed = Clip<FcSetTimeScale>(new FcSetTimeScaleMeta { Scale = Length(2 * One) });
        (jump.StartTimeMs, jump.DurationMs, speed.StartTimeMs, speed.DurationMs) = (200, 300, 400, 1000);
        // The overload for several clips keeps the times set above, while the one for a single
        // clip would overwrite the duration.
        var sequence = Play([jump, speed]);
        Run(5);
        // Five frames reach 200 ms, where the jump starts and moves the time to its own end at
        // 500.
        Assert.Equal(500, sequence.CurrentLogicTimeMs);
        Run(3);
        // The jump passes the start of the speed clip at 400, but its range reaches to 1400, so it
        // still takes effect. The first frame counts a normal 40 ms, and the doubled 80 ms apply
        // from the next one.
        Assert.Equal(500 + 40 + 80 + 80, sequence.CurrentLogicTimeMs);
    }

    private static FsPosParam At(int x, int y) => new() { Type = PosParamType.FixedPos, Pos = new(x * One, y * One) };
    private static FsPosParam PosOfEntity(int slot) => new() { Type = PosParamType.SelectedEntityPos, Index1 = (FsParamIndex)slot };

    /// <summary>
    /// Allows a distance of 5000, which is 0.005 units, because rotations and roots are not exact
    /// in fixed-point numbers.
    /// </summary>
    private static void AssertNear(Vector2d expected, Vector2d actual) => Assert.InRange(expected.Distance(actual), 0, 5000);
}
