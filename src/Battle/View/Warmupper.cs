namespace Skirmish.Battle;

/// <summary>Walks over the records that a battle will use, each once for an id and a skin, and lists their art and sounds.</summary>
public static partial class Warmupper
{
    public static void BeginWarmup() => throw new NotSupportedException("Warmupper.BeginWarmup");
    public static void EndWarmup() => throw new NotSupportedException("Warmupper.EndWarmup");

    /// <summary>The whole battle. Yields its progress up to 1.</summary>
    public static IEnumerable<float> DoWarmup(GameContext ctx, GameCreateInfo info) => throw new NotSupportedException("Warmupper.DoWarmup");
    public static IEnumerable<float> WarmupMap(GameCreateInfo info) => throw new NotSupportedException("Warmupper.WarmupMap");
    public static IEnumerable<float> WarmupPlayer(GameCreateInfo info) => throw new NotSupportedException("Warmupper.WarmupPlayer");
    public static IEnumerable<float> WarmupRole(GameContext ctx, GameCreateInfo info) => throw new NotSupportedException("Warmupper.WarmupRole");

    public static void WarmupPlayer(BattlePlayerData playerData) => throw new NotSupportedException("Warmupper.WarmupPlayer");
    public static void WarmupRole(GameOptions option, uint roleId, uint skinId) =>
        WarmupEntity(option.GetDestRoleEntityId(roleId), skinId);

    public static void WarmupEntity(uint entResId, uint skinId) => throw new NotSupportedException("Warmupper.WarmupEntity");
    public static void WarmupEntityDynData(DynamicEntityData data) => throw new NotSupportedException("Warmupper.WarmupEntityDynData");
    public static void WarmupEquip(uint equipId, uint skinId) => throw new NotSupportedException("Warmupper.WarmupEquip");
    public static void WarmupSkill(uint skillResId, uint skinId) => throw new NotSupportedException("Warmupper.WarmupSkill");
    public static void WarmupBuff(uint buffResId, uint skinId) => throw new NotSupportedException("Warmupper.WarmupBuff");
    public static void WarmupFunction(FunctionRes[]? funcs, uint skinId) => throw new NotSupportedException("Warmupper.WarmupFunction");
    public static void WarmupFunctionSeq(uint funSeqId, uint skinId) => throw new NotSupportedException("Warmupper.WarmupFunctionSeq");
    public static void WarmupTalentAction(TalentActionRes res, uint skinId) => throw new NotSupportedException("Warmupper.WarmupTalentAction");
    public static void WarmupTalentTask(TalentTaskRes res, uint skinId) => throw new NotSupportedException("Warmupper.WarmupTalentTask");

    /// <summary>One object of the class, which asks nothing of a battle.</summary>
    public static Crystal GetCrystalTempl(Type crystalType) => throw new NotSupportedException("Warmupper.GetCrystalTempl");
}
