using System.Globalization;

namespace Skirmish.Composer;

/// <summary>Parses a score. README.md describes the format.</summary>
public sealed class Score
{
    private const float OffBeatAccent = 0.8f;

    private readonly Dictionary<string, List<string[]>> _parts = [];
    private readonly Dictionary<string, string> _settings = [];

    public Score(string path)
    {
        var voices = new List<string[]>();
        foreach (var line in File.ReadLines(path).Select(line => line.Split("//")[0].Trim()).Where(line => line != ""))
        {
            var (name, rest) = (line.Split(' ')[0], line[line.Split(' ')[0].Length..].Trim());
            if (name is ['[', .., ']'])
                _parts[name[1..^1]] = voices = [];
            else if (_parts.Count == 0)
                _settings[name] = rest;
            else
                voices.Add([name, .. rest.Split('|').Select(bar => bar.Trim())]);
        }
    }

    /// <summary>The music is a seamless loop.</summary>
    public bool Repeats => !_settings.ContainsKey("end");

    /// <summary>In seconds.</summary>
    public double Length =>
        PartOrder.Sum(part => BarsOf(part) * BarSeconds) + (Repeats ? 0 : double.Parse(_settings["end"], CultureInfo.InvariantCulture));

    private string[] PartOrder => _settings["play"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private double BarSeconds => 60.0 * int.Parse(_settings["beats"]) / int.Parse(_settings["tempo"]);

    public IEnumerable<Note> Notes()
    {
        var start = 0.0;
        foreach (var part in PartOrder)
        {
            var chords = _parts[part][0];
            foreach (var voice in _parts[part].Skip(1))
            {
                // A voice with fewer bars than the part is repeated.
                for (var bar = 0; bar < BarsOf(part); bar++)
                {
                    var symbols = voice[1 + bar % (voice.Length - 1)];
                    foreach (var note in NotesOf(voice[0], symbols, chords[1 + bar].Split(' '), start + bar * BarSeconds))
                        yield return note;
                }
            }
            start += BarsOf(part) * BarSeconds;
        }
    }

    private int BarsOf(string part) => _parts[part][0].Length - 1;

    /// <summary>The symbols of a bar are spread evenly over its duration, and so are its chords.</summary>
    private IEnumerable<Note> NotesOf(string instrumentName, string bar, string[] chords, double start)
    {
        var symbols = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < symbols.Length; i++)
        {
            if (symbols[i] is "." or "-")
                continue;

            var extensions = symbols.Skip(i + 1).TakeWhile(symbol => symbol == "-").Count();
            var chord = Chord.Of(chords[i * chords.Length / symbols.Length]);
            var instrument = Instrument.All[instrumentName];
            foreach (var tone in symbols[i].Split('+'))
            {
                var pitch = tone == "x" ? Note.PitchOf($"c{instrument.Octave}")
                    : char.IsDigit(tone[0]) ? chord.Tone(tone[0] - '0', instrument.Octave)
                    : Note.PitchOf(tone);
                var (begin, length) = (start + BarSeconds * i / symbols.Length, BarSeconds * (1 + extensions) / symbols.Length);
                yield return new(instrument, begin, length, pitch, i == 0 ? 1 : OffBeatAccent);
            }
        }
    }
}
