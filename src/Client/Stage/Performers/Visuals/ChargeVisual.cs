namespace Skirmish.Client;

/// <summary>The effects of a charging entity: one for the front, and one on each side.</summary>
public sealed class ChargeVisual(SkillDash skill) : IVisual
{
    private readonly Part[] _parts = [new Front(skill), new Flank(skill, side: 1), new Flank(skill, side: -1)];

    public void Changed()
    {
        foreach (var part in _parts)
            part.Changed();
    }

    public void Release()
    {
        foreach (var part in _parts)
            part.Release();
    }

    private abstract class Part(SkillDash skill, string path) : AttachedVisual(skill.Entity, path, skill.SkinId)
    {
        protected override SceneNode? Parent => Owner.Performer?.ScaleNode;
        protected override bool IsShown => skill.IsCharging;

        public override void UpdatePresentation()
        {
            var dir = skill.CurrentDir.ToVector2();
            Node!.LocalAngle = dir.Angle();
            Place(Node, dir);
        }

        protected abstract void Place(SceneNode node, Vector2 dir);
    }

    private sealed class Front(SkillDash skill) : Part(skill, skill.Meta.FrontRes)
    {
        protected override void Place(SceneNode node, Vector2 dir) =>
            node.LocalPosition = new(0, Owner.Performer!.LocalHeight / 2, 0);
    }

    /// <summary>
    /// Mirrors the effect if its upper part would otherwise point down. While the entity moves up or down, that part points away from
    /// the entity.
    /// </summary>
    private sealed class Flank(SkillDash skill, int side) : Part(skill, skill.Meta.BackRes)
    {
        private const float VerticalThreshold = 0.1f;

        protected override void Place(SceneNode node, Vector2 dir)
        {
            node.LocalPosition = new(new Vector2(-dir.Y, dir.X) * (side * Owner.GetPhysicsRadius() / 2), 0);
            node.LocalScale = new(1, dir.X > -side * VerticalThreshold ? 1 : -1, 1);
        }
    }
}
