/*
 * Plays whole battles between bots to see that the content of the map is really used, and tests
 * single attractions in short scenes. For the battles, Play advances frame by frame and Record
 * notes what the living entities show, in fields that collect over several seeds and are checked
 * only at the end. The scenes use a PlayedMap instead: they move fighters into place, advance some
 * frames and look at the result.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Tests the fair, a map that demonstrates features which no other map uses.</summary>
public sealed class FairgroundTests
{
    private const uint Fair = 1027, RolyPoly = 976, HotPlate = 971, Ninepin = 980;
    private const int BattleSeconds = 175;

    // The bots choose at random which objects they approach, so several battles are needed.
    private const int Battles = 4;

    /// <summary>
    /// Both ends are included, which makes 26 ids. Ids in this range that have no record are
    /// skipped by the test.
    /// </summary>
    private static readonly uint[] EntityIds = [.. Ids(954, 979)];

    /// <summary>The prize of the tombola, the skills of the costume trunk, and those that the copycat uses by itself.</summary>
    private static readonly uint[] SkillIds = [951, 953, 954, .. Ids(971, 976), .. Ids(978, 982)];

    private readonly HashSet<uint> _seenEntities = [];
    private readonly HashSet<uint> _castSkills = [];
    /// <summary>
    /// A set of booleans reaches a count of 2 only if the plate was seen both enabled and disabled.
    /// </summary>
    private readonly HashSet<bool> _hotPlateStates = [];
    private int _maxRolyPolyLevel;

    [Fact]
    public void All_entities_appear_and_all_skills_are_cast()
    {
        Localization.CreateInstance();
        for (uint seed = 1; seed <= Battles; seed++)
            Play(seed);

        // Needs the union of the battles: an entity that is missing with one seed may appear with
        // another. Skills get no such filter as the entities do, so an id in SkillIds without a
        // record would fail the test.
        Assert.Empty(EntityIds.Where(id => ResMetaManager<EntityRes>.Instance.GetRes(id) != null).Except(_seenEntities));
        Assert.Empty(SkillIds.Except(_castSkills));
        Assert.Equal(2, _hotPlateStates.Count);
        Assert.True(_maxRolyPolyLevel > 1);
    }

    [Theory]
    [InlineData(true, 973)]
    [InlineData(false, 977)]
    public void Ninepins_are_thrown_in_normal_size_if_an_opponent_is_near(bool inCostume, uint ninepins)
    {
        const uint Costume = 970;
        using var map = new PlayedMap(Fair);
        var fighter = map.Fighters[0];
        PlayedMap.MoveTo(fighter, 4, 8);
        PlayedMap.MoveTo(map.Fighters[^1], 8, 8);
        var caster = inCostume ? fighter : CreateCopycat(map, fighter);
        if (inCostume)
            fighter.Buff.AddBuff(Costume, 0, fighter, 1, 0);
        // The costume or the copycat gets two frames to take effect before its skill is looked up.
        map.Run(2);
        var skill = caster.Skill!.GetSkillById(ninepins)!;
        // The copycat also casts by itself, so a cast or cooldown already under way is ended
        // first. Otherwise the cast below might not start.
        skill.ResetState(enterCd: false);
        skill.TryCastSkill(Vector2d.Zero, 0);
        map.Run(5);
        // The size may differ from 1 by one percent, 990_000 to 1_010_000, since scaling up and
        // back can leave rounding errors. Single also demands that exactly one ninepin is there.
        Assert.InRange(Assert.Single(map.FindAll(Ninepin)).Transform2D.Scale, FixedMath.One * 99 / 100, FixedMath.One * 101 / 100);
    }

    [Fact]
    public void The_copycat_throws_ninepins_repeatedly_while_an_opponent_is_near()
    {
        using var map = new PlayedMap(Fair);
        var fighter = map.Fighters[0];
        PlayedMap.MoveTo(fighter, 4, 8);
        PlayedMap.MoveTo(map.Fighters[^1], 6, 8);
        CreateCopycat(map, fighter);
        // Entity objects come from a pool, so one that is reused counts once, and the set may hold
        // fewer items than were thrown.
        var thrown = new HashSet<Entity>();
        for (var i = 0; i < 250; i++)
        {
            map.Run(1);
            thrown.UnionWith(map.FindAll(Ninepin));
        }
        Assert.True(thrown.Count > 1);
    }

    [Fact]
    public void The_copycat_throws_ninepins_when_its_owner_does()
    {
        const uint Costume = 970, CopiedNinepins = 983;
        using var map = new PlayedMap(Fair);
        var fighter = map.Fighters[0];
        PlayedMap.MoveTo(fighter, 4, 8);
        PlayedMap.MoveTo(map.Fighters[^1], 8, 8);
        fighter.Buff.AddBuff(Costume, 0, fighter, 1, 0);
        var copy = CreateCopycat(map, fighter).Skill!.GetSkillById(CopiedNinepins)!;
        map.Run(2);
        // The copied skill must be idle beforehand, or the check after the input would prove
        // nothing.
        Assert.Equal(SkillState.Ready, copy.State);
        fighter.Skill!.ProcessInput(new() { Index = 2, Type = SkillInputType.Release });
        // No frame runs between the input and this check, so the copy has to start within the
        // handling of the owner's input.
        Assert.NotEqual(SkillState.Ready, copy.State);
    }

    [Fact]
    public void The_roundabout_carries_fighters()
    {
        const uint Roundabout = 967;
        using var map = new PlayedMap(Fair);
        var (fighter, platform) = (map.Fighters[0], map.FindAll(Roundabout)[0]);
        fighter.Transform2D.Pos = platform.Transform2D.Pos;
        // Lets the platform take hold of the fighter before the distance is measured.
        map.Run(5);
        var (start, distance) = (platform.Transform2D.Pos, fighter.Transform2D.Pos - platform.Transform2D.Pos);
        map.Run(25);
        Assert.NotEqual(start, platform.Transform2D.Pos);
        // The comparison is exact, so the fighter must move by the same fixed-point steps as the
        // platform, without drift. The check before it rules out a platform that stands still.
        Assert.Equal(distance, fighter.Transform2D.Pos - platform.Transform2D.Pos);
    }

    [Fact]
    public void The_beam_of_the_mirrors_hits_fighters_in_front_of_them()
    {
        const uint Mirrors = 964;
        using var map = new PlayedMap(Fair);
        var stall = map.FindAll(Mirrors)[0].Transform2D.Pos;
        var beam = (FcRayCaster?)null;
        map.Fighters[0].Transform2D.Pos = stall + new Vector2d(0, 2 * FixedMath.One);
        // The beam isn't on all the time, so this waits up to 250 frames and stops at the first
        // running ray with a positive length.
        for (var i = 0; i < 250 && beam is not { BeamLength: > 0 }; i++)
        {
            map.Run(1);
            beam = map.Context.FuncSeqMgr.Running.SelectMany(sequence => sequence.ClipLines).SelectMany(line => line.ClipList)
                .OfType<FcRayCaster>().FirstOrDefault(clip => clip.State == FunctionClipState.Running);
        }
        // If no beam was found, null differs from the expected 4 units and the test fails as well.
        Assert.Equal(4 * FixedMath.One, beam?.BeamLength);
    }

    [Fact]
    public void The_conjuring_skill_only_waits_for_input_while_its_player_controls_the_fighter()
    {
        const uint ConjuringSkill = 951;
        using var map = new PlayedMap(Fair);
        var fighter = map.Fighters[0];
        var skill = fighter.Skill!.AddSkill(ConjuringSkill, useSkin: false)!;
        skill.TryCastSkill(Vector2d.Zero, 0);
        var (controlFrames, inputFrames) = (0, 0);
        for (var i = 0; i < 150; i++)
        {
            map.Run(1);
            // While the conjured entity is under control, the player's CtrlEntity is no longer the
            // fighter.
            var controlsMouse = fighter.OwnerPlayer!.CtrlEntity != fighter;
            var waitsForInput = skill is { State: SkillState.Using, CurrentInputType: not CastType.None };
            Assert.False(controlsMouse && waitsForInput);
            controlFrames += controlsMouse ? 1 : 0;
            inputFrames += waitsForInput ? 1 : 0;
        }
        // Both states must last more than 25 of the 150 frames. Otherwise the rule in the loop
        // could hold just because one of them never occurred.
        Assert.True(controlFrames > 25 && inputFrames > 25, $"{controlFrames} {inputFrames}");
    }

    [Fact]
    public void The_lucky_penny_stays_on_the_map_until_it_is_picked_up_and_the_tombola_replaces_it()
    {
        const uint Penny = 968;
        using var map = new PlayedMap(Fair);
        for (var i = 0; i < 100; i++)
        {
            map.RunSeconds(1);
            // Checked once a second for 100 seconds: there is exactly one penny, and it lies on
            // ground.
            Assert.True(Assert.Single(map.FindAll(Penny)).Transform2D.Grid!.HasGround);
        }

        map.Fighters[0].Transform2D.Pos = map.FindAll(Penny)[0].Transform2D.Pos;
        map.Run(5);
        Assert.Empty(map.FindAll(Penny));
        // Moves the fighter off the spot, so that it isn't standing there when the replacement
        // appears.
        PlayedMap.MoveTo(map.Fighters[0], 3, 3);
        map.RunSeconds(10);
        Assert.Single(map.FindAll(Penny));
    }

    /// <summary>
    /// The copycat shares camp and player with its master, and Owner links it to the fighter whose
    /// skills it follows.
    /// </summary>
    private static Entity CreateCopycat(PlayedMap map, Entity master)
    {
        const uint Copycat = 978;
        return map.Context.EntityMgr.CreateEntity(new()
        {
            ResId = Copycat, Pos = master.Transform2D.Pos, CampId = master.CampId, OwnerPlayer = master.OwnerPlayer, Owner = master,
        })!;
    }

    private void Play(uint seed)
    {
        var info = GameCreateInfo.CreateSinglePlayer(seed, Fair, 6, 6);
        // With the players marked as computers, bots control the fighters and the battle needs no
        // input.
        foreach (var player in info.PlayerDatas)
            player.IsComputer = true;
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        // Turns battle time into frames: at 40 ms per frame, 175 seconds would be 4375 passes.
        for (var i = 0; i < BattleSeconds * 1000 / context.FrameSynchr.MsPerFrame; i++)
        {
            context.FrameSynchr.Advance(float.MaxValue, 1);
            foreach (var player in context.PlayerMgr.PlayerList)
                new CommandProp { PlayerID = player.ID }.Exec(context);
            // Destroyed entities can still be in the list until a frame removes them, so they are
            // skipped.
            foreach (var entity in context.EntityMgr.EntityList.Where(entity => !entity.Destroyed))
                Record(entity);
        }
        context.Stop();
        context.Uninitialize();
    }

    private void Record(Entity entity)
    {
        _seenEntities.Add(entity.ResID);
        if (entity.ResID == HotPlate)
            _hotPlateStates.Add(entity.GetComponent<ComArea>()!.Enabled);
        if (entity.ResID == RolyPoly)
            _maxRolyPolyLevel = Math.Max(_maxRolyPolyLevel, entity.Upgrade!.Level);
        foreach (var skill in entity.Skill?.Skills ?? [])
        {
            // Cooldown counts too, because a short skill may start and finish between two looks
            // and would never be seen in use.
            if (skill.State is SkillState.Using or SkillState.Cooldown)
                _castSkills.Add(skill.Res.ResId);
        }
    }

    private static IEnumerable<uint> Ids(uint first, uint last) =>
        Enumerable.Range((int)first, (int)(last - first) + 1).Select(id => (uint)id);
}
