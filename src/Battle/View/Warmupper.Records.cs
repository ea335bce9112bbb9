namespace Skirmish.Battle;

/// <content>Records and everything that they reference. Unknown ids are skipped.</content>
public static partial class Warmupper
{
    public static void WarmupEntity(uint entResId, uint skinId)
    {
        if (FirstUse<EntityRes>(entResId, skinId) is not { } res)
            return;

        WarmupPerformerRes(res.PerformerRes, skinId);
        foreach (var com in res.ComMetas)
            GetTemplate<ComBase>(com.Type, ComManager.Reserve)?.Warmup(com.Meta, skinId);
    }

    public static void WarmupEntityDynData(EntityDynMeta? data)
    {
        foreach (var meta in data?.Metas ?? [])
            (meta as DynMeta)?.Warmup(0);
    }

    /// <summary>In some modes, a role uses the entity of another role.</summary>
    public static void WarmupRole(GameOptions option, uint roleId, uint skinId) =>
        WarmupEntity(option.GetDestRoleEntityId(roleId), skinId);

    public static void WarmupPlayer(BattlePlayerData playerData)
    {
        foreach (var (crystalId, _) in playerData.CrystalPages.SelectMany(page => page.Crystals))
        {
            if (FirstUse<CrystalRes>(crystalId, 0) is { LvlRes: [{ Type: { } type } first, ..] })
                GetCrystalTempl(type).Warmup(first, 0);
        }

        foreach (var buff in playerData.ExtraBuffs)
            WarmupBuff(buff, 0);
    }

    public static void WarmupEquip(uint equipId, uint skinId)
    {
        if (FirstUse<EquipmentRes>(equipId, skinId) is { } res)
            GetTemplate<Equipment>(res.Type, Weapon.Reserve)?.Warmup(res.Meta, skinId);
    }

    public static void WarmupSkill(uint skillResId, uint skinId)
    {
        if (FirstUse<SkillRes>(skillResId, skinId) is not { } res)
            return;

        BattleHost.Warmup.SkillIcon(skillResId);
        GetTemplate<Skill>(res.Type)?.WarmupSkillRes(res, skinId);
    }

    public static void WarmupBuff(uint buffResId, uint skinId)
    {
        if (FirstUse<BuffRes>(buffResId, skinId) is not { } res)
            return;

        if (res.IconId != 0)
            BattleHost.Warmup.BuffIcon(res.IconId);

        foreach (var effect in res.Effects)
            WarmupEffects(skinId, effect.Path);

        WarmupAudio(res.Audio);
        foreach (var action in res.Acts.SelectMany(level => level.Res))
            GetTemplate<BuffAction>(action.Type, BuffActionMgr.Reserve)?.Warmup(action, skinId);
    }

    public static void WarmupFunction(FunctionRes[]? funcs, uint skinId)
    {
        foreach (var res in funcs ?? [])
            res.FnInstance?.Warmup(res, skinId);
    }

    public static void WarmupFunctionSeq(uint funSeqId, uint skinId)
    {
        if (FirstUse<FunctionSeqRes>(funSeqId, skinId) is not { } res)
            return;

        foreach (var clip in res.Clips)
            GetTemplate<FunctionClip>(clip.Type)?.Warmup(clip, skinId);

        BattleHost.Context?.FuncSeqMgr.Reserve(funSeqId, SpareSequences);
    }

    public static void WarmupTalentAction(TalentActionRes res, uint skinId) =>
        GetTemplate<TalentAction>(res.Type)?.Warmup(res, skinId);

    public static void WarmupTalentTask(TalentTaskRes res, uint skinId) =>
        GetTemplate<TalentTask>(res.Type)?.Warmup(res, skinId);

    /// <summary>Returns an instance of the class that does not belong to a battle.</summary>
    public static Crystal GetCrystalTempl(Type crystalType) => GetTemplate<Crystal>(crystalType)!;

    /// <summary>Returns the record if it is requested for the first time with this skin. Null otherwise.</summary>
    private static T? FirstUse<T>(uint id, uint skinId)
        where T : class =>
        id != 0 && Seen.Add((typeof(T), new SkinnedWarmupId(skinId, id))) ? ResMetaManager<T>.Instance.GetRes(id) : null;

    /// <summary>Returns an instance of the class. At the first request, more instances are created in advance.</summary>
    private static T? GetTemplate<T>(Type? type, Action<Type, int>? reserve = null)
        where T : class
    {
        if (type == null)
            return null;

        if (!Templates.TryGetValue(type, out var template))
        {
            Templates[type] = template = TypeFactory.CreateInstance(type);
            reserve?.Invoke(type, Spares);
        }

        return template as T;
    }
}
