namespace Skirmish.Battle;

/// <summary>The settings of one kind of step.</summary>
[TypeRegister(typeof(GuideClipMeta), ignoreThisType: true)]
public abstract class GuideClipMeta
{
    /// <summary>The steps that it holds. Of several lists one is chosen.</summary>
    public virtual GuideClipRes[][] Branches => [];

    /// <summary>Collects what the step will show in a battle.</summary>
    public virtual void Warmup()
    {
        foreach (var clip in Branches.SelectMany(static clips => clips))
            clip.Settings?.Warmup();
    }
}
