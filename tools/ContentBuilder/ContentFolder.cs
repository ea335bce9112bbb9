using System.Reflection;
using System.Text;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>Reads and checks the <c>content</c> folder, and packs it for the game.</summary>
public sealed class ContentFolder
{
    private static readonly string[] ConvertedFolders = ["records", "tables", "texts"];

    private readonly string _root;
    private readonly TextTables _texts;
    private readonly List<PackedFile> _packed = [];

    /// <param name="code">The folder of the game's code, to check the references between code and content. May be null.</param>
    public ContentFolder(string root, string? code = null)
    {
        _root = Path.GetFullPath(root);
        _texts = new(References);
        _packed.AddRange(_texts.Read(Files("texts", "*.txt")));
        // Terrain first, because reading a map needs the sizes of its terrain.
        foreach (var file in Files("records", "*.json")
            .OrderBy(file => !file.Key.StartsWith($"{nameof(TerrainDefine)}/", StringComparison.Ordinal)))
            ReadRecord(file);
        foreach (var file in Files("tables", "*.json"))
            ReadTable(file);
        foreach (var file in Files("templates", "*.xml"))
        {
            References.Define(file.Key, file);
            CodeReferences.CollectFromTemplate(file, References);
            TemplateNodes.Read(file, References);
        }
        foreach (var file in Files("art", "*").Concat(Files("sounds", "*")))
            References.Define(file.Key);
        ReadRigs();
        CodeReferences.Collect(code, References);
        References.Check();
    }

    public Problems Problems => References.Problems;

    public References References { get; } = new();

    /// <summary>Writes the files that the game reads. Files that need no conversion are copied.</summary>
    public void Pack(string folder)
    {
        var target = new PackedFolder(folder);
        foreach (var file in _packed)
            target.Write(file.Key, file.Bytes);
        foreach (var files in _packed.GroupBy(file => file.Language))
            target.Write($"{files.Key}/{ResUtility.FilesName}", PackedFile.Manifest(files));

        foreach (var path in Directory.EnumerateFiles(_root, "*", SearchOption.AllDirectories))
        {
            var key = Path.GetRelativePath(_root, path);
            if (!ConvertedFolders.Contains(key.Split(Path.DirectorySeparatorChar)[0]))
                target.Copy(key, path);
        }
        target.DeleteStaleFiles();
    }

    private IEnumerable<SourceFile> Files(string folder, string pattern) => SourceFile.All(Path.Combine(_root, folder), pattern);

    private void ReadRigs()
    {
        var rigs = new Rigs(References);
        foreach (var file in Files("rigs", "*.json"))
            rigs.Add(file);
        rigs.Check();
    }

    private void ReadRecord(SourceFile file)
    {
        if (RecordClass.Of(file) is not { } recordClass)
            Problems.Add(file.Name, 1, "no class has its records in this folder");
        else if (AuthoredValue.Read(file, Problems) is { } authored)
        {
            References.Define($"{recordClass.Class.Name} {recordClass.Id}", file);
            if (authored.Find(Variant.Like) is { } like)
                References.Require(file, like.Line, $"{recordClass.Class.Name} {like.Text}");
            if (Variant.Complete(file, authored, Problems) is not { } value || Convert(file, value, recordClass) is not { } packed)
                return;

            foreach (var language in _texts.Languages)
                _packed.Add(new(language, recordClass.Shared, recordClass.Path, packed));
        }
    }

    private byte[]? Convert(SourceFile file, AuthoredValue value, RecordClass recordClass)
    {
        var problemsBefore = Problems.Count;
        try
        {
            var reader = new RecordReader(file, Problems, References);
            var record = reader.Read(value, recordClass.Class);
            SetId(file, value, record, recordClass.Id);
            if (record is TerrainDefine terrain)
                ResMetaManager<TerrainDefine>.Instance.Put(terrain.ResId, terrain);
            if (Problems.Count != problemsBefore)
                return null;

            var bytes = Encoding.UTF8.GetBytes(JsonRecord.Write(record));
            if (record is MapConfig map)
                CheckPositions(file, map, reader.Positions);
            return bytes;
        }
        catch (Exception e)
        {
            // Converting calls the record's own code, which may throw. Report that, and go on with the other files.
            Problems.Add(file.Name, value.Line, $"this {recordClass.Class.Name} causes an exception: {e.GetType().Name}, {e.Message}");
            return null;
        }
    }

    // The size of the map is only known after the whole record was read.
    private void CheckPositions(SourceFile file, MapConfig map, List<(AuthoredValue Value, object? Position, bool AllowOutside)> positions)
    {
        foreach (var (value, position, allowOutside) in positions)
        {
            IEnumerable<Vector2d> points = position is List<IntVec2> cells
                ? cells.Select(cell => cell.Center) : [(Vector2d)position!];
            foreach (var point in points.Where(point => !map.Contains(point, allowOutside)))
                Problems.Add(file.Name, value.Line, $"{point} is outside of the map, which has {map.Width} by {map.Height} cells");
        }
    }

    // The record's id is taken from the file name, so that authors need not repeat it.
    private void SetId(SourceFile file, AuthoredValue value, object record, string id)
    {
        const BindingFlags anyCase = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        if (record.GetType().GetField("ResId", anyCase) is not { } field || !uint.TryParse(id, out var number))
            return;

        if (field.GetValue(record) is uint written and not 0 && written != number)
            Problems.Add(file.Name, value.Line, $"ResId is {written}, but the file is named {id}");
        field.SetValue(record, number);
        References.Collect(file, AuthoredValue.Number(value.Line, id), field);
    }

    private void ReadTable(SourceFile file)
    {
        if (Tables.All.FirstOrDefault(table => table.ResPath == $"resbin/{file.Key}.bin") is not { } table)
            Problems.Add(file.Name, 1, "the game has no table with this name");
        else if (AuthoredValue.Read(file, Problems) is { } value)
        {
            if (value.Find("Datas") is { } rows)
                CheckRows(file, table.Message.FindFieldByName("Datas").MessageType, rows.Items);
            foreach (var language in _texts.Languages)
            {
                var message = new MessageReader(file, Problems, References, _texts, language).Read(value, table.Message);
                _packed.Add(new(language, Shared: false, table.ResPath, message.ToByteArray()));
            }
        }
    }

    // Keys must be unique, because the game only finds the first row with a key.
    private void CheckRows(SourceFile file, MessageDescriptor type, List<AuthoredValue> rows)
    {
        string[] key = ["Id", .. SchemaOptions.FieldsWith(type, Msg.CommonExtensions.Key)];
        var knownKeys = new HashSet<string>();
        foreach (var row in rows)
        {
            if (row.Find("Id") is { } id)
                References.Define($"{file.Key} {id.Text}", file);
            var rowKey = string.Join(", ", key.Select(row.Find).OfType<AuthoredValue>().Select(part => part.Text));
            if (rowKey != "" && !knownKeys.Add(rowKey))
                Problems.Add(file.Name, row.Line, $"{file.Key} {rowKey} already exists");
        }
    }
}
