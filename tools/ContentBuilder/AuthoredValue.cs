using System.Collections;
using System.Text;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>A value of a JSON file in <c>content</c>, with its line number. Comments and trailing commas are allowed.</summary>
public sealed class AuthoredValue
{
    private static readonly JsonReaderOptions Options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public int Line { get; private set; }
    public JsonTokenType Kind { get; private init; }

    /// <summary>The value of a string, or the digits of a number.</summary>
    public string Text { get; private init; } = "";
    public List<AuthoredValue> Items { get; } = [];
    public List<(string Name, AuthoredValue Value)> Members { get; } = [];

    /// <summary>Creates a number that is not written in the file, such as the id from the file name.</summary>
    public static AuthoredValue Number(int line, string text) => new() { Line = line, Kind = JsonTokenType.Number, Text = text };

    /// <summary>Creates a value from the default of a field: a number, a text, or a list of them.</summary>
    public static AuthoredValue Of(int line, object? value)
    {
        if (value is string or null)
            return new() { Line = line, Kind = JsonTokenType.String, Text = value as string ?? "" };
        if (value is not IEnumerable list)
            return Number(line, value.ToString()!);

        var items = new AuthoredValue { Line = line, Kind = JsonTokenType.StartArray };
        items.Items.AddRange(list.Cast<object>().Select(item => Of(line, item)));
        return items;
    }

    /// <summary>Sets the line of this value and of everything inside it. Used for values that are inherited from another file.</summary>
    public void SetLine(int line)
    {
        Line = line;
        Items.ForEach(item => item.SetLine(line));
        Members.ForEach(member => member.Value.SetLine(line));
    }

    /// <summary>The items of a list, or the value itself if it is not a list.</summary>
    public IEnumerable<AuthoredValue> ItemsOrSelf => Kind == JsonTokenType.StartArray ? Items : [this];

    public AuthoredValue? Find(string member) => Members.FirstOrDefault(m => m.Name == member).Value;

    /// <summary>Returns null and reports a problem if the file is not valid JSON.</summary>
    public static AuthoredValue? Read(SourceFile file, Problems problems)
    {
        var bytes = Encoding.UTF8.GetBytes(file.ReadText());
        try
        {
            return new Parser(bytes).ReadFile();
        }
        catch (JsonException e)
        {
            problems.Add(file.Name, (int)(e.LineNumber ?? 0) + 1, e.Message);
            return null;
        }
    }

    private ref struct Parser(byte[] bytes)
    {
        private Utf8JsonReader _reader = new(bytes, Options);
        private int _line = 1;
        private int _countedBytes;

        public AuthoredValue ReadFile()
        {
            _reader.Read();
            var value = ReadValue();
            _reader.Read();
            return value;
        }

        private AuthoredValue ReadValue()
        {
            var value = new AuthoredValue
            {
                Line = CountLines(),
                Kind = _reader.TokenType,
                Text = _reader.TokenType switch
                {
                    JsonTokenType.String => _reader.GetString()!,
                    JsonTokenType.Number => Encoding.UTF8.GetString(_reader.ValueSpan),
                    _ => "",
                },
            };
            if (value.Kind == JsonTokenType.StartObject)
            {
                while (_reader.Read() && _reader.TokenType == JsonTokenType.PropertyName)
                {
                    var name = _reader.GetString()!;
                    _reader.Read();
                    value.Members.Add((name, ReadValue()));
                }
            }
            else if (value.Kind == JsonTokenType.StartArray)
            {
                while (_reader.Read() && _reader.TokenType != JsonTokenType.EndArray)
                    value.Items.Add(ReadValue());
            }
            return value;
        }

        private int CountLines()
        {
            var start = (int)_reader.TokenStartIndex;
            _line += bytes.AsSpan(_countedBytes..start).Count((byte)'\n');
            _countedBytes = start;
            return _line;
        }
    }
}
