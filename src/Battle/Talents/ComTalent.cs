namespace Skirmish.Battle;

/// <summary>The talents of a role: at each level its player chooses one of several.</summary>
[ResMeta(typeof(TalentRes))]
[RequireCom(typeof(ComUpgrade))]
public partial class ComTalent : ComBase
{
    public Action<ComTalent>? ChooseCallback;

    public TalentRes Meta { get; private set; } = null!;

    /// <summary>One entry a level, the first level first.</summary>
    public TalentChoice[] Choice { get; private set; } = [];
    public int ChoosedLvl { get; private set; }
    public int LvlCnt => Meta.Lvls.Length;
    public int ValidLvl => throw new NotSupportedException("ComTalent.ValidLvl");

    /// <summary>Levels count from 1, options from 0.</summary>
    public TalentLevelRes? GetLevelRes(int lvl) => throw new NotSupportedException("ComTalent.GetLevelRes");
    public TalentOptionRes[]? GetLvlOptionRes(int lvl) => GetLevelRes(lvl)?.Opts;
    public TalentOptionRes? GetOptionRes(int lvl, int opt) => throw new NotSupportedException("ComTalent.GetOptionRes");
    public uint GetOptionIconId(int lvl, int opt) => throw new NotSupportedException("ComTalent.GetOptionIconId");

    /// <summary>-1 for a level without choice.</summary>
    public int GetChoice(int lvl) => throw new NotSupportedException("ComTalent.GetChoice");
    public bool CheckChoice(int lvl, int choice) => throw new NotSupportedException("ComTalent.CheckChoice");
    public TalentTask? GetTask(int lvl, int choice) => throw new NotSupportedException("ComTalent.GetTask");

    public void SetChoice(int lvl, int choice) => throw new NotSupportedException("ComTalent.SetChoice");
    public void RandomChooseTalent() => throw new NotSupportedException("ComTalent.RandomChooseTalent");

    public static TalentOptionRes? GetOptionRes(uint roleId, int lvl, int opt) => throw new NotSupportedException("ComTalent.GetOptionRes");
    public static uint GetOptionIconId(uint roleId, int lvl, int opt) => throw new NotSupportedException("ComTalent.GetOptionIconId");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComTalent.Warmup");
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComTalent.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComTalent.OnUninitialize");
}
