using Skirmish.Composer;

if (args is not [var folder, var target])
{
    Console.Error.WriteLine("Usage: dotnet run --project tools/Composer -- tools/Composer/scores content/sounds/AbRes/Audio");
    return 1;
}

foreach (var file in Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories))
{
    var score = new Score(file);
    var music = new float[(int)(score.Length * Sound.Rate)];
    foreach (var note in score.Notes())
        note.Instrument.Play(note, music);
    Sound.Save(Reverb.Apply(music), Path.ChangeExtension(Path.Combine(target, Path.GetRelativePath(folder, file)), "ogg"));
}
return 0;
