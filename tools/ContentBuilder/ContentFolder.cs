using System.Reflection;
using System.Text;
using Google.Protobuf;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>The folder that people edit, read into the classes and messages of the game.</summary>
public sealed class ContentFolder
{
    private static readonly string[] Converted = ["records", "tables", "texts"];

    private readonly string _root;
    private readonly TextTables _texts = new();
    private readonly References _references;
    private readonly List<PackedFile> _packed = [];

    /// <param name="code">A folder of the game's code, to find the texts that it asks for.</param>
    public ContentFolder(string root, string? code = null)
    {
        _root = Path.GetFullPath(root);
        _references = new References(Problems);

        foreach (var file in SourceFile.All(Path.Combine(_root, "texts"), "*.txt"))
            ReadText(file);
        // Terrain first: the maps that are drawn with it ask for its size.
        foreach (var file in SourceFile.All(Path.Combine(_root, "records"), "*.json")
            .OrderBy(file => !file.Key.StartsWith($"{nameof(TerrainDefine)}/", StringComparison.Ordinal)))
            ReadRecord(file);
        foreach (var file in SourceFile.All(Path.Combine(_root, "tables"), "*.json"))
            ReadTable(file);
        foreach (var file in SourceFile.All(Path.Combine(_root, "templates"), "*.xml"))
        {
            TextUses.Note(file, _references);
            TemplateNodes.Add(file, _references, Problems);
        }
        foreach (var file in code is null ? [] : SourceFile.All(code, "*.cs"))
            TextUses.Note(file, _references);
        _references.Check(_texts);
    }

    public Problems Problems { get; } = new();

    public KindUses Kinds => _references.Kinds;

    /// <summary>Writes what the game reads; everything that needs no conversion is taken over as it is.</summary>
    public void Pack(string folder)
    {
        var target = new PackedFolder(folder);
        foreach (var file in _packed)
            target.Put(file.Key, file.Bytes);
        foreach (var files in _packed.GroupBy(file => file.Language))
            target.Put($"{files.Key}/{ResUtility.FilesName}", PackedFile.Manifest(files));

        foreach (var path in Directory.EnumerateFiles(_root, "*", SearchOption.AllDirectories))
        {
            var key = Path.GetRelativePath(_root, path);
            if (!Converted.Contains(key.Split(Path.DirectorySeparatorChar)[0]))
                target.Copy(key, path);
        }
        target.RemoveTheRest();
    }

    // texts/English.txt is a table of texts, texts/English/usage.txt a text of its own.
    private void ReadText(SourceFile file)
    {
        var bytes = Encoding.UTF8.GetBytes(file.ReadText());
        if (file.Key.Split('/') is [var language, var name])
        {
            _packed.Add(new(language, Shared: false, $"txtres/{name}.bin", bytes));
            return;
        }

        _texts.Add(file);
        _packed.Add(new(file.Key.Split('_')[0], Shared: true, $"Localization/{file.Key}.txt", bytes));
    }

    private void ReadRecord(SourceFile file)
    {
        if (RecordClass.Of(file) is not { } found)
            Problems.Add(file.Name, 1, "no class keeps its records here");
        else if (AuthoredValue.Read(file, Problems) is { } written && Variant.Complete(file, written, Problems) is { } value)
        {
            _references.Add(found.Class.Name, found.Id);
            CheckAssets(file, value);
            if (Convert(file, value, found) is not { } bytes)
                return;

            foreach (var language in _texts.Languages)
                _packed.Add(new(language, found.Shared, found.Path, bytes));
        }
    }

    /// <summary>Whatever a record shows or plays is there, at least in its first skin.</summary>
    private void CheckAssets(SourceFile file, AuthoredValue value)
    {
        if (value.Kind == System.Text.Json.JsonTokenType.String && value.Text.StartsWith("AbRes/", StringComparison.Ordinal))
        {
            var key = value.Text.Replace("{0}", "0");
            string[] places = [$"templates/{key}.xml", $"art/{key}.svg", $"sounds/{key}.ogg"];
            if (!Array.Exists(places, place => File.Exists(Path.Combine(_root, place))))
                Problems.Add(file.Name, value.Line, $"there is no '{key}' to see or hear");
        }
        foreach (var item in value.Items ?? [])
            CheckAssets(file, item);
        foreach (var (_, member) in value.Members ?? [])
            CheckAssets(file, member);
    }

    private byte[]? Convert(SourceFile file, AuthoredValue value, RecordClass found)
    {
        var before = Problems.Count;
        try
        {
            var record = new RecordReader(file, Problems, _references).Read(value, found.Class);
            SetId(file, value, record, found.Id);
            if (record is TerrainDefine terrain)
                ResMetaManager<TerrainDefine>.Instance.Put(terrain.ResId, terrain);
            return Problems.Count == before ? Encoding.UTF8.GetBytes(JsonRecord.Write(record)) : null;
        }
        catch (Exception e)
        {
            // The record's own code runs here, and the other files are worth a look even if it fails.
            Problems.Add(file.Name, value.Line, $"{found.Class.Name} cannot take this: {e.GetType().Name}, {e.Message}");
            return null;
        }
    }

    // The name of the file is the record's id; authors need not repeat it.
    private void SetId(SourceFile file, AuthoredValue value, object record, string id)
    {
        const BindingFlags anyCase = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        if (record.GetType().GetField("ResId", anyCase) is not { } field || !uint.TryParse(id, out var number))
            return;

        if (field.GetValue(record) is uint written and not 0 && written != number)
            Problems.Add(file.Name, value.Line, $"the file is called {id}, the record {written}");
        field.SetValue(record, number);
        _references.Note(file, AuthoredValue.Number(value.Line, id), field);
    }

    private void ReadTable(SourceFile file)
    {
        if (Tables.All.FirstOrDefault(table => table.ResPath == $"resbin/{file.Key}.bin") is not { } table)
            Problems.Add(file.Name, 1, "the game has no such table");
        else if (AuthoredValue.Read(file, Problems) is { } value)
        {
            foreach (var row in value.Find("Datas")?.Items ?? [])
                _references.Add(file.Key, row.Find("Id")?.Text ?? "");
            foreach (var language in _texts.Languages)
            {
                var message = new MessageReader(file, Problems, _references, _texts, language).Read(value, table.Message);
                _packed.Add(new(language, Shared: false, table.ResPath, message.ToByteArray()));
            }
        }
    }
}
