/*
 * Plays clips that fire bullets and checks where the bullets are, whom they belong to and how many
 * there are. The constructor defines the bullet entity, which the clips refer to by its id, so
 * this has to happen before a clip is played. The clips with a StoreIndex put their bullets into
 * the slots of Param, where the tests find them.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The bullets are stored in the slots from 4 on.</summary>
public sealed class BulletClipTests : ClipFixture
{
    private const uint Bullet = 900190;

    public BulletClipTests() => Define(
        Bullet, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Bullet)),
        Com<ComMovement>(new ResMetaMovement { Speed = One }), Com<ComDirBullet>(new ResDirBullet()));

    [Fact]
    public void The_bullets_of_a_volley_are_spread_by_angle_and_width()
    {
        Play(Clip<FcDirBullet>(new FcDirBulletMeta
        {
            EntResId = new() { Id = Bullet },
            Pos = new() { Type = PosParamType.FixedPos, Pos = new(10 * One, 10 * One) },
            TargetDir = new() { Type = DirParamType.FixedDir },
            Cnt = Number(2),
            BulletCnt = Number(3),
            Angle = new() { Rad = One },
            Width = Length(One),
            Offset = Length(2 * One),
            Height = Length(One / 2),
            StoreIndex = FsParamIndex.Param4,
        }));

        // Two volleys of three bullets fill the slots 4 to 9.
        for (var i = 0; i < 6; i++)
        {
            var transform = Param.GetEntity(4 + i)!.Transform2D;
            // The side is -1, 0 or 1 within each volley. The offset moves the centre from 10 to
            // 12, and the outer bullets are half of the width and half of the angle away from it.
            // The tolerances allow for fixed-point rounding.
            var side = i % 3 - 1;
            Assert.Equal(One / 2, transform.HeightPos);
            Assert.InRange(transform.Pos.Distance(new(12 * One, 10 * One + side * One / 2)), 0, 5000);
            Assert.InRange(transform.Direction.Distance(Vector2d.CreateRotation(side * One / 2)), 0, 10_000);
        }
    }

    [Fact]
    public void FcTargetBullet_fires_a_bullet_at_each_target()
    {
        // The targets are read from the slots 1 to 3, and slot 2 is empty. Its bullet is left out,
        // but the others keep their places, so the bullet for slot 3 is in slot 6.
        Param.SetEntity(3, Create(Unit, camp: 2));
        Play(Clip<FcTargetBullet>(new FcTargetBulletMeta
        {
            EntResId = new() { Id = Bullet },
            Target = FsParamIndex.Param1,
            Count = 3,
            StoreIndex = FsParamIndex.Param4,
        }));
        Assert.Equal([true, false, true], Enumerable.Range(4, 3).Select(slot => Param.GetEntity(slot) != null));
        Assert.Equal((Owner, Owner.CampId), (Param.GetEntity(4)!.DirectOwner, Param.GetEntity(4)!.CampId));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FcPosBullet_fires_its_bullets_once(bool start)
    {
        var clip = Clip<FcPosBullet>(new FcPosBulletMeta { Start = start, EntResId = new() { Id = Bullet }, Cnt = Number(3) });
        (clip.Group, clip.DurationMs) = (1, 200);
        // With Start, the clip fires on its own. Otherwise it waits until its group is triggered.
        var sequence = Play([clip], new FunctionClipGroupRes { Id = 1, State = true });
        if (!start)
            sequence.TriggerClip(1);

        // Ten frames are 400 ms, twice the duration of the clip, so bullets that are fired
        // repeatedly would be counted.
        Run(10);
        Assert.Equal(3, Context.EntityMgr.EntityList.Count(entity => entity.ResID == Bullet));
    }
}
