namespace Skirmish.Battle;

/// <summary>The view of a pooled entity object. It is reused together with the entity.</summary>
public interface IEntityView
{
    void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info);
    void Initialize();
    void OnEntityStateChange();

    /// <summary>Called if the entity has moved, rotated or changed its size in this frame.</summary>
    void OnTransformChange();

    void Uninitialize();
    void PostUninitialize();

    void PlayAnim(AnimPlayInfo anim);
    void StopAnim(string name, AnimLayer layer);
    void PlayAttackAnim(int trick, int ms);
    void AddAnimOverride(string src, string dest);
    void RemoveAnimOverride(string src, string dest);

    void ChangePerformerRes(PerformerChangeNode node);
    void RevertPerformerRes(PerformerChangeNode node);
}
