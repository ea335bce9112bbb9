namespace Skirmish.Battle;

/// <summary>The look of one pooled entity object through all its lives.</summary>
public interface IEntityView
{
    void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info);
    void Initialize();
    void OnEntityStateChange();

    /// <summary>The entity has moved, turned or grown in this frame.</summary>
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
