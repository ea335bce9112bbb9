using Skirmish.ContentBuilder;

TypeFactory.Use("Foundation", "Content", "Battle");

switch (args)
{
    case ["check"]:
        return Report(new ContentFolder("content", code: "src"));

    case ["unreachable"]:
        var references = new ContentFolder("content", code: "src").References;
        var unreachable = new Unreachable(references, code: "src").Find("src/Scenes", "src/Client/Scenes");
        foreach (var reason in unreachable.OrderBy(reason => reason.Key, StringComparer.Ordinal))
        {
            Console.WriteLine(reason.Key == "" ? "Unreachable, without a reason" : $"Unreachable: {reason.Key}");
            foreach (var group in reason.GroupBy(name => name[..name.LastIndexOfAny([' ', '/'])]))
                Console.WriteLine($"  {group.Key}: {string.Join(", ", group.Select(name => name[(group.Key.Length + 1)..]))}");
        }
        return unreachable.Contains("") ? 1 : 0;

    case ["pack", var source, var target]:
        var content = new ContentFolder(source);
        if (content.Problems.Count == 0)
            content.Pack(target);
        return Report(content);

    default:
        Console.Error.WriteLine("""
            ContentBuilder check                     check the folder 'content', and the texts that 'src' uses
            ContentBuilder unreachable               list content and code that players can never reach
            ContentBuilder pack <source> <target>    convert content to the format that the game reads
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
