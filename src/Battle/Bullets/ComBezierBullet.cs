namespace Skirmish.Battle;

/// <summary>Reaches its target on a curve in a fixed time.</summary>
[ResMeta(typeof(ResBezierBullet))]
public class ComBezierBullet : ComUnitBullet;
