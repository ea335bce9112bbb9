namespace Skirmish.Client;

/// <summary>
/// Tools for authors of screen templates: <c>--templates</c> checks all files, <c>--templates Class</c> prints an initial one.
/// </summary>
internal static class TemplateTool
{
    /// <summary>The program's exit code: 0 if there are no problems.</summary>
    public static int Run(string className) => className == "" ? Check() : Print(className);

    private static int Check()
    {
        var reports = TemplateCheck.All().ToArray();
        foreach (var problem in reports.SelectMany(report => report.Problems))
            Console.WriteLine(problem);
        foreach (var report in reports.Where(report => report.MissingCount > 0))
            Console.WriteLine($"{report.Key}: {report.MissingCount} elements are missing and are placed automatically");
        return reports.Any(report => report.Problems.Count > 0) ? 1 : 0;
    }

    private static int Print(string className)
    {
        var file = TemplateCheck.Skeleton(className);
        Console.WriteLine(file ?? $"There is no component {className}.");
        return file == null ? 2 : 0;
    }
}
