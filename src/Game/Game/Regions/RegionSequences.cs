/*
 * Lists the cells of a row, column, box or free-form region and counts its clear in the matching
 * score field. The base class builds each cell from MinPoint plus an offset that the subclass
 * supplies, unless GetCoordinates is overridden. BoardRegionController reads Coordinates in its
 * constructor, and calls IncrementScore when the region is cleared and a score record was passed.
 */
namespace Zorvane.Scripts.Game;

/// <summary>The cells of a region, and how it counts towards the score.</summary>
public interface IRegionSequence
{
    IReadOnlyList<Coord> Coordinates { get; }
    void IncrementScore(ScoreChanging score);
}

/// <summary>The base class for regions. Subclasses define the cell at each index.</summary>
public abstract class StaticRegionSequence(Coord minPoint, int length) : IRegionSequence
{
    Coord[]? coordinates;

    public Coord MinPoint => minPoint;
    public int Length => length;
    /// <summary>
    /// Built on first use and then kept, so later changes to a subclass's source would not show.
    /// </summary>
    public IReadOnlyList<Coord> Coordinates => coordinates ??= [.. Enumerable.Range(0, length).Select(GetCoordinates)];

    public virtual Coord GetCoordinates(int index) => minPoint + GetCoordsOffset(index);
    public abstract Coord GetCoordsOffset(int index);
    public abstract void IncrementScore(ScoreChanging score);
}

public sealed class RowSequence(int y, int length) : StaticRegionSequence(new(0, y), length)
{
    public override Coord GetCoordsOffset(int index) => new(index, 0);
    public override void IncrementScore(ScoreChanging score) => score.Rows++;
}

public sealed class ColumnSequence(int x, int length) : StaticRegionSequence(new(x, 0), length)
{
    public override Coord GetCoordsOffset(int index) => new(0, index);
    public override void IncrementScore(ScoreChanging score) => score.Columns++;
}

public sealed class BoxSequence(Coord corner) : StaticRegionSequence(corner, BlockSize * BlockSize)
{
    const int BlockSize = 3;

    /// <summary>
    /// Counts along each row first: index 5 gives (5 % 3, 5 / 3) = (2, 1), the last cell of the
    /// middle row.
    /// </summary>
    public override Coord GetCoordsOffset(int index) => new(index % BlockSize, index / BlockSize);
    public override void IncrementScore(ScoreChanging score) => score.Regions++;
}

/// <summary>A region defined by an arbitrary list of cells.</summary>
public sealed class RegionSequence(ClearRegionConfig config)
    : StaticRegionSequence(config.Coordinates[0], config.Coordinates.Length)
{
    /// <summary>
    /// Reads the cell directly, as the offset is itself derived from the first cell.
    /// </summary>
    public override Coord GetCoordinates(int index) => config.Coordinates[index];
    public override Coord GetCoordsOffset(int index) => config.Coordinates[index] - MinPoint;
    public override void IncrementScore(ScoreChanging score) => score.Regions++;
}
