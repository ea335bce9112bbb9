namespace Skirmish.Client;

/// <content>
/// Numbers for damage, healing and scores. They are collected during the simulation and displayed in the next rendered frame. Damage
/// and healing are shown at the health bar.
/// </content>
public static partial class GameStuff
{
    public const string PlainDamageText = "AbRes/FloatText/Attack", CritDamageText = "AbRes/FloatText/CritAttack";

    private const float CritEffectTime = 2;
    private const float TextGap = 0.4f;

    private static readonly List<FloatTxtInfo> FloatTextList = [];

    public enum FloatTextType { Recover, Attack, MagicAttack, RealAttack, MissAttack, CritAttack, AddScore }

    private readonly record struct FloatTxtInfo(FloatTextType Type, Entity Target, long Val);

    public static void ShowAttackInfo(ComGameUnit unit, in AttackInfo info)
    {
        if (CheckNeedShow(unit.Entity) || CheckNeedShow(info.Attacker))
            AddFloatText(GetTextType(info), unit.Entity, ToDisplay(info.Damage));
    }

    public static void ShowRecover(ComGameUnit unit, long val, Entity? causer)
    {
        if (CheckNeedShow(unit.Entity) || CheckNeedShow(causer))
            AddFloatText(FloatTextType.Recover, unit.Entity, ToDisplay(val));
    }

    public static void ShowScore(Entity entity, int val)
    {
        if (CheckNeedShow(entity))
            AddFloatText(FloatTextType.AddScore, entity, val);
    }

    /// <summary>
    /// True if the entity belongs to the followed player, or if no player is followed. At a low frame rate, only for the entity that the
    /// followed player controls.
    /// </summary>
    public static bool CheckNeedShow(Entity? entity)
    {
        if (entity == null)
            return false;
        return LowFps ? entity == LockEntity : LockPlayer == null || entity.OwnerPlayer == LockPlayer;
    }

    /// <summary>Converts health to the points that players see.</summary>
    public static long ToDisplay(long amount) => amount * GameCommon.DamageDisplayFactor / FixedMath.One;

    private static void AddFloatText(FloatTextType type, Entity target, long val)
    {
        if (Clock.Scale < FastReplaySpeed && !IsCatchingUp)
            FloatTextList.Add(new(type, target, val));
    }

    private static FloatTextType GetTextType(in AttackInfo info)
    {
        if ((info.AtkFlag & AttackFlag.Miss) != 0)
            return FloatTextType.MissAttack;

        return info.DamageType switch
        {
            DamageType.Real => DifferentDmgColor ? FloatTextType.RealAttack : FloatTextType.Attack,
            DamageType.Magical => DifferentDmgColor ? FloatTextType.MagicAttack : FloatTextType.Attack,
            _ => (info.AtkFlag & AttackFlag.Crit) != 0 ? FloatTextType.CritAttack : FloatTextType.Attack,
        };
    }

    private static void ShowFloatTexts()
    {
        foreach (var text in FloatTextList)
        {
            if (text.Target.Performer is { IsActive: true } performer)
                Show(text, performer);
        }
        FloatTextList.Clear();
    }

    private static void Show(in FloatTxtInfo info, EntityPerformerCtrl performer)
    {
        switch (info.Type)
        {
            case FloatTextType.AddScore:
                ShowScore(info.Val, performer);
                break;
            case FloatTextType.MissAttack:
                FloatText.Begin("AbRes/FloatText/MissAttack", "", null, performer.HeadPos);
                break;
            case FloatTextType.Recover when performer.Hud:
                performer.Hud!.ShowGain("AbRes/FloatText/Recover", info.Val);
                break;
            case not FloatTextType.Recover when performer.Hud:
                performer.Hud!.ShowLoss(KeyOf(info), info.Val);
                break;
        }

        if (info.Type == FloatTextType.CritAttack)
        {
            var effect = SkinUtility.Find<SceneNode>(GameConfig.Instance.CritEffect, performer.Entity?.SkinId ?? 0);
            ShowEffect(effect, performer.RootNode, new(0, performer.Height / 2, 0),
                Vector3.One, Quaternion.Identity, CritEffectTime, clip: true);
        }
    }

    private static void ShowScore(long val, EntityPerformerCtrl performer) =>
        FloatText.Begin("AbRes/FloatText/AddScore", $"+{val}", performer.RootNode, new(0, performer.Height + TextGap, 0));

    private static string KeyOf(in FloatTxtInfo info) => info.Type switch
    {
        // Damage to the followed player has its own style.
        _ when info.Target == LockEntity => "AbRes/FloatText/Hurt",
        FloatTextType.MagicAttack => "AbRes/FloatText/MagicAttack",
        FloatTextType.RealAttack => "AbRes/FloatText/RealAttack",
        FloatTextType.CritAttack => CritDamageText,
        _ => PlainDamageText,
    };
}
