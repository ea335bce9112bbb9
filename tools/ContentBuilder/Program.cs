using Skirmish.ContentBuilder;

TypeFactory.Use("Foundation", "Content", "Battle");

switch (args)
{
    case ["check"]:
        return Report(new ContentFolder("content", code: "src"));

    case ["unmet"]:
        var offered = new ContentFolder("content", code: "src").References;
        var unmet = new Unmet(offered, code: "src").Find("src/Scenes", "src/Client/Scenes");
        foreach (var reason in unmet.OrderBy(reason => reason.Key, StringComparer.Ordinal))
        {
            Console.WriteLine(reason.Key == "" ? "No player meets, and nothing says why" : $"No player meets, because {reason.Key}");
            foreach (var family in reason.GroupBy(name => name[..name.LastIndexOfAny([' ', '/'])]))
                Console.WriteLine($"  {family.Key}: {string.Join(", ", family.Select(name => name[(family.Key.Length + 1)..]))}");
        }
        return unmet.Contains("") ? 1 : 0;

    case ["pack", var source, var target]:
        var content = new ContentFolder(source);
        if (content.Problems.Count == 0)
            content.Pack(target);
        return Report(content);

    default:
        Console.Error.WriteLine("""
            ContentBuilder check                     every problem of the folder 'content', and texts that 'src' asks for in vain
            ContentBuilder unmet                     what both offer and no player meets
            ContentBuilder pack <source> <target>    what programs read
            """);
        return 2;
}

static int Report(ContentFolder content)
{
    foreach (var problem in content.Problems.InOrder())
        Console.WriteLine(problem);
    Console.WriteLine($"{content.Problems.Count} problems");
    return content.Problems.Count == 0 ? 0 : 1;
}
