namespace Skirmish.Battle;

/// <summary>Flies straight on until it hits or has gone its distance.</summary>
[ResMeta(typeof(ResDirBullet))]
public class ComDirBullet : ComDirectionBullet;
