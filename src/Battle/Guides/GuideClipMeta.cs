namespace Skirmish.Battle;

/// <summary>The settings of one kind of step.</summary>
[TypeRegister(typeof(GuideClipMeta), ignoreThisType: true)]
public abstract class GuideClipMeta
{
    /// <summary>The steps that this step contains. If there are several lists, one of them is chosen.</summary>
    public virtual GuideClipRes[][] Branches => [];

    /// <summary>Collects the assets that the step shows in a battle, so that they can be preloaded.</summary>
    public virtual void Warmup()
    {
        foreach (var clip in Branches.SelectMany(static clips => clips))
            clip.Settings?.Warmup();
    }
}
