using Skirmish.ContentBuilder;

TypeFactory.Use("Foundation", "Content", "Battle");

switch (args)
{
    case ["check"]:
        return Report(new ContentFolder("content", code: "src"));

    case ["pack", var source, var target]:
        var content = new ContentFolder(source);
        if (content.Problems.Count == 0)
            content.Pack(target);
        return Report(content);

    default:
        Console.Error.WriteLine("""
            ContentBuilder check                     every problem of the folder 'content', and texts that 'src' asks for in vain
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
