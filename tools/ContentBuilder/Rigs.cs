using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>Checks that the bones, slots and parts that a rig refers to exist in it or in the rigs that it is based on.</summary>
public sealed class Rigs(References references)
{
    public const string AnimationPrefix = "animations/";

    private const string FighterPrefix = "role";

    // The maximum number of rigs that are based on each other. The game has the same limit.
    private const int MaxChainLength = 8;

    private readonly Dictionary<string, (SourceFile File, AuthoredValue Value)> _rigs = [];

    /// <summary>The skins of a fighter's rig are its outfits: number 2 of role26 is outfit 2602.</summary>
    public void Add(SourceFile file)
    {
        references.Define($"rigs/{file.Key}");
        if (AuthoredValue.Read(file, references.Problems) is not { } rig)
            return;

        _rigs[file.Key] = (file, rig);
        foreach (var (animation, _) in rig.Find("anims")?.Members ?? [])
            references.Define(AnimationPrefix + animation);
        if (rig.Find("base") is { } baseRig)
            references.Require(file, baseRig.Line, $"rigs/{baseRig.Text}");
        if (file.Key.StartsWith(FighterPrefix, StringComparison.Ordinal))
        {
            foreach (var (number, _) in rig.Find("skins")?.Members ?? [])
                references.Define($"outfit {file.Key[FighterPrefix.Length..]}{number.PadLeft(2, '0')}");
        }
    }

    public void Check()
    {
        foreach (var (file, rig) in _rigs.Values)
        {
            var chain = WithBaseRigs(rig).Take(MaxChainLength).ToList();
            var (bones, slots) = (InheritedItems(chain, "bones"), InheritedItems(chain, "slots"));
            var parts = Members(chain, "parts").Select(part => part.Name).ToHashSet();
            foreach (var slot in slots)
            {
                Expect("bone", slot, slot.Items[1].Text, NamesOf(bones));
                Expect("part", slot, slot.Items.ElementAtOrDefault(2)?.Text ?? "", parts);
            }

            var animations = Members(chain, "anims").DistinctBy(animation => animation.Name);
            foreach (var (property, tracks) in animations.SelectMany(animation => animation.Value.Members))
            {
                var (kind, items) = property is "color" or "attach" ? ("slot", slots) : ("bone", bones);
                foreach (var (name, keys) in tracks.Members)
                    Expect(kind, keys, name, NamesOf(items));
            }

            // If the wrong name comes from a base rig, report the line that names the base.
            void Expect(string kind, AuthoredValue value, string name, ICollection<string> existingNames)
            {
                var line = IsIn(rig, value) ? value.Line : rig.Find("base")!.Line;
                if (name != "" && !existingNames.Contains(name))
                    references.Problems.Add(file.Name, line, $"the rig has no {kind} {name}{Spelling.Hint(name, existingNames)}");
            }
        }
    }

    private IEnumerable<AuthoredValue> WithBaseRigs(AuthoredValue rig)
    {
        for (var next = rig; next is not null; next = _rigs.GetValueOrDefault(next.Find("base")?.Text ?? "").Value)
            yield return next;
    }

    private static List<AuthoredValue> InheritedItems(List<AuthoredValue> chain, string member) =>
        chain.Select(rig => rig.Find(member)).FirstOrDefault(found => found is not null)?.Items ?? [];

    private static IEnumerable<(string Name, AuthoredValue Value)> Members(List<AuthoredValue> chain, string member) =>
        chain.SelectMany(rig => rig.Find(member)?.Members ?? []);

    private static List<string> NamesOf(List<AuthoredValue> items) => [.. items.Select(item => item.Items[0].Text)];

    private static bool IsIn(AuthoredValue whole, AuthoredValue part) =>
        whole == part || whole.Items.Exists(item => IsIn(item, part)) || whole.Members.Exists(member => IsIn(member.Value, part));
}
