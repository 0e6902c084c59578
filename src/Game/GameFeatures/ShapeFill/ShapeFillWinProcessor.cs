namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>The game is won once all figures have been placed and no cell is empty.</summary>
public sealed class ShapeFillWinProcessor(IShapeFillDataProvider data) : AbstractWinProcessor
{
    public override bool IsWinRequirementsMet(GameStateVexo state)
    {
        if (state.Moves < data.Get().FigureSetWithCoords.FiguresAmount) return false;
        if (state.FieldData is not { } field) return false;

        for (var x = 0; x < field.Size.X; x++)
        {
            for (var y = 0; y < field.Size.Y; y++)
            {
                if (field.GetSocketData(new(x, y)).IsEmpty) return false;
            }
        }
        return true;
    }
}
