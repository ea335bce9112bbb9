/*
 * Fills a battle map with a fixed set of objects in one pass of Arrange. Ids and positions are
 * literals, except that skills and items take theirs from the two tables.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Objects that lie on maps: skills, floor buttons, timers, an oven, tins, items, and players who can be revived.</summary>
public sealed class MapObjects : BattlePage
{
    private static readonly uint[] Skills = [1101, 1202, 1303];

    private static readonly (float X, float Y)[] ItemPositions = [(-2.8f, 0.2f), (0.2f, 0.3f), (-1.5f, -2), (1, -2), (3, -2)];

    protected override void Arrange()
    {
        // The skill pickups share one id and differ by metadata; x runs -4, -2.4, -0.8.
        for (var i = 0; i < Skills.Length; i++)
            Add(59, -4 + 1.6f * i, 1.5f, meta: new SkillItemDynMeta { SkillId = Skills[i] });
        Add(526, 2, 2.2f);
        Add(526, 4.5f, 2.2f);
        Add(12, 4.5f, 2.3f);
        Add(527, -3, -1.5f);
        Add(301, 0, -1.5f);
        Add(401, 2, -1.5f);
        Add(31, 4, -1.5f);
        Add(528, -4.6f, 0);
        Add(529, -1, 0);
        Add(530, 1.2f, 0);
        Add(529, 3.6f, 0);
        Add(12, 1.9f, 0.3f);
        Add(12, 4.3f, 0.3f);
        // The index gives the id, 303 to 307, so reordering the positions moves different items.
        foreach (var (i, (x, y)) in ItemPositions.Index())
            Add(303 + (uint)i, x, y);
        // Cells become map positions: (-6, 3) turns into (-6.5, -2.5).
        foreach (var (x, y) in ((int, int)[])[(-6, 3), (-5, 3), (-5, 2), (-4, 3), (6, 3)])
            Add(537, x - 0.5f, y - 5.5f);
    }
}
