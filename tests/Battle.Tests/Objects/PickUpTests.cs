/*
 * Checks how skill items and props pass between the ground and a character. A test creates objects
 * with CreateObject, by default at the character's place, x = 5, runs a few frames so that the
 * touch is handled, and then reads the skill slots or the prop package. The constructor has to
 * define the skills first, because an item finds its slot by the type of its skill. Dropped things
 * are found under MapObject again, like created ones.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Skills and props on the ground.</summary>
public sealed class PickUpTests : MapObjectFixture
{
    private const uint Dash = 900761;
    private const uint Roar = 900762;
    private const uint Storm = 900771;

    private readonly ComSkill _skills;

    public PickUpTests()
    {
        DefineSkill(Dash, SkillType.Normal);
        DefineSkill(Roar, SkillType.Normal);
        DefineSkill(Storm, SkillType.Ultimate);
        _skills = Character.Skill!;
    }

    /// <summary>
    /// Writes an empty slot as 0, so that the order of the skills and the gaps between them are
    /// compared in one text.
    /// </summary>
    private string Slots => string.Join(' ', _skills.Slots.Select(slot => slot.DefaultSkill?.Res.ResId ?? 0));

    [Fact]
    public void A_skill_item_is_picked_up_by_touch_if_a_slot_of_its_type_is_free()
    {
        CreateSkillItem(Dash);
        Run(3);
        Assert.Equal($"{Dash} 0 0", Slots);
        CreateSkillItem(Storm);
        Run(3);
        Assert.Equal($"{Dash} 0 {Storm}", Slots);
        CreateSkillItem(Roar);
        Run(3);
        Assert.Equal($"{Dash} {Roar} {Storm}", Slots);
        // A skill from the ground starts in cooldown without a stored use. With CdMs = 1000 and
        // frames of 40 ms, even the first one, 9 frames or 360 ms after its creation, is still
        // cooling down.
        Assert.All(_skills.Slots, slot => Assert.Equal(
            (SkillState.Cooldown, 0), (slot.DefaultSkill!.State, slot.DefaultSkill.CurStoreCount)));
        Assert.Empty(FindAll(MapObject));
    }

    [Fact]
    public void PickSkillItem_replaces_a_skill_which_is_then_dropped()
    {
        _skills.SetSlotDefault(0, _skills.AddSkill(Dash, true));
        _skills.SetSlotDefault(1, _skills.AddSkill(Dash, true));
        CreateSkillItem(Roar);
        CreateSkillItem(Storm, 5.1);
        // Fills the last free slot before a frame runs, as Storm would otherwise be picked up by
        // touch.
        _skills.SetSlotDefault(2, _skills.AddSkill(Storm, true));
        Run(3);
        Assert.Equal($"{Dash} {Dash} {Storm}", Slots);
        Assert.NotNull(ComSkillItem.FindNearestSkillItem(Character));

        // Slot 1 gives up its Dash for Roar, the nearest item. There are three slots, so the call
        // with 44 must change nothing.
        ComSkillItem.PickSkillItem(Character, 1);
        ComSkillItem.PickSkillItem(Character, 44);
        Assert.Equal($"{Dash} {Roar} {Storm}", Slots);
        Assert.Equal(3, _skills.Skills.Count);

        var dropped = FindAll(MapObject).Select(item => item.GetComponent<ComSkillItem>()!).Single(item => item.SkillId == Dash);
        Run(40);
        Assert.Equal(0, dropped.Entity.Transform2D.HeightPos);
        // The lower bound is the smallest fixed-point step: the item must have left the exact
        // place of the character, but by no more than 1.1 units.
        Assert.InRange(dropped.Entity.Transform2D.Pos.Distance(Character.Transform2D.Pos), 1, One + One / 10);
    }

    [Fact]
    public void A_skill_item_with_a_random_skill_only_selects_existing_ones()
    {
        // Nothing is saved under this id, so the entry must be passed over in spite of its weight.
        const uint missingSkill = 900769;
        var skills = new ResSkillItem { Skills = [new() { SkillId = missingSkill, Weight = 1000 }, new() { SkillId = Roar }] };
        var item = CreateObject<ComSkillItem>(skills, x: 9);
        Assert.Equal(Roar, item.GetComponent<ComSkillItem>()!.SkillId);
        Assert.Equal(0u, CreateObject<ComSkillItem>(new ResSkillItem(), x: 9).GetComponent<ComSkillItem>()!.SkillId);
    }

    [Fact]
    public void A_prop_is_picked_up_by_touch_and_can_be_used_once()
    {
        var package = Character.GetComponent<ComPropPackage>()!;
        CreateObject<ComPropItem>(new ResPropItem { Fns = LogCall("bang") });
        CreateObject<ComPropItem>(new ResPropItem { Fns = LogCall("bang") });
        Run(4);
        // A package that holds a prop takes no second one, so the other stays on the map.
        Assert.Equal((MapObject, 1), (Assert.Single(package.PropList).PropId, FindAll(MapObject).Length));

        Character.Abnormity.Add(EntityAbnormityType.PauseSkill);
        Assert.False(package.UseProp(0));
        Character.Abnormity.Remove(EntityAbnormityType.PauseSkill);
        // Tuple elements are evaluated from left to right: the log is read after the first use and
        // before the second, which is refused.
        Assert.Equal((true, "bang", false), (package.UseProp(0), LoggedNames, package.UseProp(0)));
    }

    [Fact]
    public void Dead_characters_drop_their_prop()
    {
        CreateObject<ComPropItem>(new ResPropItem(), camp: 1);
        Run(3);
        Assert.Empty(FindAll(MapObject));

        Character.Unit!.GoDie(DeathReason.Logic, null);
        Run(3);
        // The prop had camp 1 and comes back with camp 0, and the unit of camp 2 below can take
        // it.
        Assert.Equal((0u, (5, 5)), (Assert.Single(FindAll(MapObject)).CampId, GetPos(FindAll(MapObject)[0])));

        var other = CreateUnit(5, camp: 2);
        Run(3);
        Assert.Equal(MapObject, Assert.Single(other.GetComponent<ComPropPackage>()!.PropList).PropId);
    }

    private void CreateSkillItem(uint skill, double x = 5) =>
        CreateObject<ComSkillItem>(new ResSkillItem(), x, dynMeta: new SkillItemDynMeta { SkillId = skill });

    private static void DefineSkill(uint id, SkillType type)
    {
        var res = new SkillRes { ResId = id, CdMs = 1000, St = type };
        res.SetType(typeof(SkillEmpty));
        Save(id, res);
    }
}
