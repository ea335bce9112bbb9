namespace Skirmish.Battle;

/// <summary>The talents of a role. At each talent level, the player chooses one of several options.</summary>
[ResMeta(typeof(TalentRes))]
[RequireCom(typeof(ComUpgrade))]
public class ComTalent : ComBase<TalentRes>
{
    public Action<ComTalent>? ChooseCallback;

    private readonly List<TalentAction> _actions = [];
    private ComUpgrade _upgrade = null!;

    /// <summary>One entry per talent level, starting with the first.</summary>
    public TalentChoice[] Choice { get; private set; } = [];
    public int ChoosedLvl { get; private set; }
    public int LvlCnt => Meta.Lvls.Length;

    /// <summary>The number of talent levels that are available at the unit's current level.</summary>
    public int ValidLvl => Meta.LvlStep > 0 ? Math.Min((_upgrade.Level - 1) / Meta.LvlStep + 1, LvlCnt) : LvlCnt;

    /// <summary>Levels start at 1, options at 0.</summary>
    public TalentLevelRes? GetLevelRes(int lvl) => GetLevelRes(Meta, lvl);
    public TalentOptionRes[]? GetLvlOptionRes(int lvl) => GetLevelRes(lvl)?.Opts;
    public TalentOptionRes? GetOptionRes(int lvl, int opt) => GetOptionRes(Meta, lvl, opt);
    public uint GetOptionIconId(int lvl, int opt) => GetIconId(GetOptionRes(lvl, opt), Entity.OwnerPlayer?.RoleId ?? 0, lvl, opt);

    /// <summary>-1 if nothing was chosen at this level.</summary>
    public int GetChoice(int lvl) => IsChosen(lvl) ? Choice[lvl - 1].OptIdx : -1;
    public bool CheckChoice(int lvl, int choice) => IsChosen(lvl) && Choice[lvl - 1].OptIdx == choice;
    public TalentTask? GetTask(int lvl, int choice) => CheckChoice(lvl, choice) ? Choice[lvl - 1].Task : null;

    /// <summary>The texts that the chosen talents add to the description of a skill.</summary>
    public IEnumerable<string> GetSkillNotes(uint skillId) =>
        _actions.OfType<TaAddSkillDesc>().Where(note => note.SkillId == skillId).Select(note => note.Text);

    /// <summary>The levels must be chosen in order, and only when they are available.</summary>
    public void SetChoice(int lvl, int choice)
    {
        if (lvl != ChoosedLvl + 1 || lvl > ValidLvl)
            return;

        ChoosedLvl = lvl;
        Choice[lvl - 1] = new() { OptIdx = choice };
        if (GetOptionRes(lvl, choice) is { } option)
            ApplyOption(option, lvl, choice);
        ChooseCallback.Raise(this);
    }

    /// <summary>Chooses a random option for each available level.</summary>
    public void RandomChooseTalent()
    {
        while (ChoosedLvl < ValidLvl)
            SetChoice(ChoosedLvl + 1, Entity.GameContext.Random.NextInt(Meta.Lvls[ChoosedLvl].Opts.Length));
    }

    /// <summary>Returns a talent option of a role in the MOBA mode. Does not need a running battle.</summary>
    public static TalentOptionRes? GetOptionRes(uint roleId, int lvl, int opt) =>
        GetComMeta<TalentRes>(GameConfig.Instance.MobaMode.GetRoleId(roleId, true)) is { } talents ? GetOptionRes(talents, lvl, opt) : null;

    public static uint GetOptionIconId(uint roleId, int lvl, int opt) => GetIconId(GetOptionRes(roleId, lvl, opt), roleId, lvl, opt);

    protected override void Warmup(TalentRes meta, uint skinId)
    {
        foreach (var option in meta.Lvls.SelectMany(level => level.Opts))
        {
            foreach (var action in (TalentActionRes[])[.. option.Acts, .. option.Task.Acts, .. option.Task.FinishActs])
                Warmupper.WarmupTalentAction(action, skinId);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Talent = this;
        ChooseCallback = null;
        ChoosedLvl = 0;
        _upgrade = Entity.GetComponent<ComUpgrade>()!;
        if (Choice.Length < LvlCnt)
            Choice = new TalentChoice[LvlCnt];
    }

    protected override void OnUninitialize()
    {
        for (; ChoosedLvl > 0; ChoosedLvl--)
            Choice[ChoosedLvl - 1].Task?.Uninitalize();

        TalentAction.DestroyAll(_actions);
        Entity.Talent = null;
    }

    private void ApplyOption(TalentOptionRes option, int lvl, int choice)
    {
        TalentAction.CreateAll(option.Acts, Entity, null, _actions);
        if (TypeFactory.CreateInstance(option.Task.Type) is not TalentTask task)
            return;

        Choice[lvl - 1].Task = task;
        task.Initialize(this, lvl, choice, option.Task);
    }

    private bool IsChosen(int lvl) => lvl >= 1 && lvl <= ChoosedLvl;

    private static TalentLevelRes? GetLevelRes(TalentRes talents, int lvl) =>
        lvl >= 1 && lvl <= talents.Lvls.Length ? talents.Lvls[lvl - 1] : null;

    private static TalentOptionRes? GetOptionRes(TalentRes talents, int lvl, int opt) =>
        GetLevelRes(talents, lvl)?.Opts is { } options && opt >= 0 && opt < options.Length ? options[opt] : null;

    public static uint GetIconId(TalentOptionRes? option, uint roleId, int lvl, int opt) =>
        option is { IconId: not 0 } ? option.IconId : roleId * 100 + (uint)(lvl * 10 + opt);
}
