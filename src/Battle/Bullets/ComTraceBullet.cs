namespace Skirmish.Battle;

/// <summary>Follows its target.</summary>
[ResMeta(typeof(ResTraceBullet))]
public class ComTraceBullet : ComUnitBullet;
