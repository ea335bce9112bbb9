using Skirmish.ContentBuilder;

TypeFactory.Use("Foundation", "Content", "Battle");

switch (args)
{
    case ["check"]:
        var all = new ContentFolder("content", code: "src");
        foreach (var (family, kinds) in all.Kinds.Unused())
            Console.WriteLine($"no record uses {family}: {string.Join(", ", kinds)}");
        return Report(all);

    case ["pack", var source, var target]:
        var content = new ContentFolder(source);
        if (content.Problems.Count == 0)
            content.Pack(target);
        return Report(content);

    default:
        Console.Error.WriteLine("""
            ContentBuilder check                     every problem of the folder 'content', texts that 'src' asks for in vain, kinds that no record uses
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
