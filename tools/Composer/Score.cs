using System.Globalization;

namespace Skirmish.Composer;

/// <summary>A piece of music as it is written; README.md tells how.</summary>
public sealed class Score
{
    private const float OffBeat = 0.8f;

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

    /// <summary>It goes on from the beginning, without a seam.</summary>
    public bool Repeats => !_settings.ContainsKey("end");

    /// <summary>In seconds.</summary>
    public double Length => Order.Sum(part => BarsOf(part) * Bar) + (Repeats ? 0 : double.Parse(_settings["end"], CultureInfo.InvariantCulture));

    private string[] Order => _settings["play"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private double Bar => 60.0 * int.Parse(_settings["beats"]) / int.Parse(_settings["tempo"]);

    public IEnumerable<Note> Notes()
    {
        var start = 0.0;
        foreach (var part in Order)
        {
            var chords = _parts[part][0];
            foreach (var voice in _parts[part].Skip(1))
            {
                // A voice with fewer bars than there are chords begins again.
                for (var bar = 0; bar < BarsOf(part); bar++)
                {
                    foreach (var note in NotesOf(voice[0], voice[1 + bar % (voice.Length - 1)], chords[1 + bar].Split(' '), start + bar * Bar))
                        yield return note;
                }
            }
            start += BarsOf(part) * Bar;
        }
    }

    private int BarsOf(string part) => _parts[part][0].Length - 1;

    /// <summary>The signs of a bar share its time equally, and so do its chords.</summary>
    private IEnumerable<Note> NotesOf(string instrument, string bar, string[] chords, double start)
    {
        var signs = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < signs.Length; i++)
        {
            if (signs[i] is "." or "-")
                continue;

            var held = signs.Skip(i + 1).TakeWhile(sign => sign == "-").Count();
            var chord = Chord.Of(chords[i * chords.Length / signs.Length]);
            var player = Instrument.All[instrument];
            foreach (var tone in signs[i].Split('+'))
            {
                var pitch = tone == "x" ? Note.PitchOf($"c{player.Octave}")
                    : char.IsDigit(tone[0]) ? chord.Tone(tone[0] - '0', player.Octave)
                    : Note.PitchOf(tone);
                yield return new(player, start + Bar * i / signs.Length, Bar * (1 + held) / signs.Length, pitch, i == 0 ? 1 : OffBeat);
            }
        }
    }
}
