namespace Skirmish.Client;

/// <summary>
/// One cell of a sheet of pictures, chosen anew for every copy. The material shows one cell on a whole texture: its tiling
/// is one over the number of cells.
/// </summary>
public sealed class TextureSheetQuad : MeshShape
{
    /// <summary>Cells of the sheet in a row.</summary>
    public int TileX = 1;

    /// <summary>Rows of the sheet.</summary>
    public int TileY = 1;

    protected override void Build()
    {
        var cell = EngineRandom.Default.NextInt(TileX * TileY);
        var corner = new Vector2(cell % TileX, cell / TileX);
        UnitQuad.Write(Mesh, new Vector2[4], corner, corner + Vector2.One);
    }
}
