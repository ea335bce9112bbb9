namespace Skirmish.Client;

/// <summary>Loads what a battle will show and sound, so that no frame of the fight has to wait for it.</summary>
public sealed class BattleWarmup : IWarmup
{
    public void Art(string path, uint skin, int copies) =>
        GameObjectPoolMgr.PreAlloc(SkinUtility.Find<SceneNode>(path, skin), copies);

    public void Sound(string path, uint skin) => AudioManager.Instance.GetAudioClip(SkinUtility.Find<SoundClip>(path, skin));

    public void Performer(ResMetaPerformer res, uint skin)
    {
        Art(res.IconPath, skin, 0);
        Art(res.ResPath, skin, res.InitCnt);
    }

    public void SkillIcon(uint id) => IconSpriteManager.Get(IconSpriteType.Skill, id);
}
