namespace Skirmish.Client;

/// <summary>What whoever charges ahead pushes before them, and what they leave behind.</summary>
public sealed class ChargeVisual(SkillDash skill) : IVisual
{
    private readonly Part _front = new(skill, skill.Meta.FrontRes);
    private readonly Part _back = new(skill, skill.Meta.BackRes);

    public void Changed()
    {
        _front.Changed();
        _back.Changed();
    }

    public void Release()
    {
        _front.Release();
        _back.Release();
    }

    private sealed class Part(SkillDash skill, string path) : AttachedVisual(skill.Entity, path, skill.SkinId)
    {
        protected override bool IsShown => skill.IsCharging;

        public override void UpdatePresentation()
        {
            var dir = skill.CurrentDir.ToVector2();
            Node!.LocalAngle = float.RadiansToDegrees(MathF.Atan2(dir.Y, dir.X));
        }
    }
}
