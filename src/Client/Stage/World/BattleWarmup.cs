namespace Skirmish.Client;

/// <summary>
/// Preloads the resources of a battle, so that loading does not cause stutter during the fight. Create a new instance for each battle.
/// </summary>
public sealed class BattleWarmup : IWarmup
{
    private readonly HashSet<string> _prepared = [];

    public void Art(string path, uint skin, int copies)
    {
        if (SkinUtility.Find<SceneNode>(path, skin) is not { } key)
            return;
        GameObjectPoolMgr.PreAlloc(key, copies);
        if (GameObjectPoolMgr.Peek(key) is { } copy && _prepared.Add(key))
            Prepare(copy, skin);
    }

    public void Sound(string path, uint skin) => AudioManager.Instance.GetAudioClip(SkinUtility.Find<SoundClip>(path, skin));

    public void Performer(ResMetaPerformer res, uint skin)
    {
        Art(res.IconPath, skin, 0);
        Art(res.ResPath, skin, res.InitCnt);
    }

    public void SkillIcon(uint id) => IconSpriteManager.Get(IconSpriteType.Skill, id);

    public void BuffIcon(uint id) => IconSpriteManager.Get(IconSpriteType.BuffIcon, id);

    /// <summary>Models may need resources that are not part of their template.</summary>
    private static void Prepare(SceneNode copy, uint skin)
    {
        Utility.Warmup(copy);
        if (copy.Get<EntityPerformer>() is { } performer)
            performer.Warmup();
        if (copy.Get<BuffEffect>() is { } effect)
            effect.Warmup(skin);
        if (Warmupper.FullMode)
            GameWorld.Instance.GameCamera.CtrlCamera.Prepare(copy);
    }
}
