namespace Skirmish.Battle;

/// <summary>Jumps from one target to the next.</summary>
[ResMeta(typeof(ResComBounceBullet))]
public class ComBounceBullet : ComUnitBullet;
