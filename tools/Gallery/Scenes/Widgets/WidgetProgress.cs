/*
 * Shows progress bars that advance with a button, piggy banks at fixed levels and the download
 * view in its states. The banks and downloads get their values while the tree is built and then
 * stay as they are. The bars need a Filling component: it sets their ranges on the first frame,
 * and each click on More counts one step and animates all three bars from that shared count.
 */
using Corvantis.LiveOps;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Progress bars, piggy banks and downloads.</summary>
static class WidgetProgress
{
    [Demo("widget/progress", Script = """
        picture; click More; wait 0.5; picture filling; wait 0.6; picture shine; wait 1.5; picture stage
        click More; click More; wait 1.1; picture end; wait 2; picture rest
        """)]
    static SceneObject Progress() => Page("Progress").Add(out Filling filling).With(Column(
        Title("Three stages"),
        ProgressBarWithDividers.Build().Get(out filling.Stages),
        Title("Five, with a head start"),
        ProgressBarWithDividers.Build().Get(out filling.Equal),
        Title("One step"),
        ProgressBarAnimation.Build().Get(out filling.Step),
        MainButton("More").OnClick(filling, static f => f.More())).AsColumn(spacing: 120));

    /// <summary>Piggy banks that are a quarter full, half full and full.</summary>
    [Demo("widget/savings")]
    static SceneObject Savings()
    {
        var row = Row().AsRow(spacing: 60).Pin(Align.Center);
        foreach (var saved in (float[])[2.5f, 5, 10])
        {
            var bank = Box("Savings").Size(260, 260).With(
                Art(Tiles.Coin).Tinted(Color.White with { A = 0.25f }).Fill(),
                Art(Tiles.Coin).Fill().Add(out ImageProgressPiggyComponent filling).Get(out filling.Image));
            // The image must be of the filled kind, with a vertical direction, for a fraction to
            // appear as a level. The pale coin behind it keeps the full outline visible.
            filling.Image!.Kind = ImageKind.Filled;
            filling.Image.Fill = FillKind.Vertical;

            // With a maximum of 10, the saved 2.5, 5 and 10 give levels of 0.25, 0.5 and 1.
            var savings = new PiggyBankContainerLayoutValue { AccumulatedAmount = saved, MaxAmount = 10 };
            ElementPart<OptInPiggyBankContainerLayoutValue>.PopulateAll(
                bank, new() { PiggyBankContainerLayoutValue = savings }, null!);
            row.With(bank);
        }
        return Page("Savings").With(row);
    }

    /// <summary>The download of a journey's bundles in each state, online and offline.</summary>
    [Demo("widget/download")]
    static SceneObject Download()
    {
        (AssetsDownloadState State, float Progress)[] downloads =
        [
            (AssetsDownloadState.Failed, 0.3f),
            (AssetsDownloadState.Queued, 0),
            (AssetsDownloadState.Loading, 0.6f),
            (AssetsDownloadState.Loaded, 1),
        ];

        var rows = Column().AsColumn(spacing: 60).Pin(Align.Center);
        foreach (var (state, progress) in downloads)
        {
            // Each state yields two entries, online first, so the four states make eight views.
            rows.With(Show(state, progress, isReachable: true), Show(state, progress, isReachable: false));
        }
        return Page("Download").With(rows);

        static SceneObject Show(AssetsDownloadState state, float progress, bool isReachable)
        {
            var label = Text($"{state}, {(isReachable ? "online" : "offline")}");
            var download = DownloadProgressView.Build().Get(out DownloadProgressView view);
            // The state is set while the tree is being built, so the view has it before the page
            // is shown.
            view.SetState(new(state, progress, isReachable));
            return Column(label, download);
        }
    }

    sealed class Filling : Component
    {
        public ProgressBarWithDividers? Stages;
        public ProgressBarWithDividers? Equal;
        public ProgressBarAnimation? Step;

        /// <summary>
        /// The number of clicks on More, from which the values of all three bars are derived.
        /// </summary>
        int steps;

        protected override void OnFirstFrame()
        {
            // Only this bar works with deltas and keeps its progress in More; the other two do
            // neither.
            Equal!.useDelta = true;
            Stages!.Init([10, 20, 30], keepProgress: false);
            Equal.Init(5, 120);
            Step!.SetValue(0, 0, 60);
        }

        public void More()
        {
            // The value is taken before the count goes up, because the single bar needs both ends
            // of its animation: the second click runs it from 20 to 40.
            var before = steps * 20;
            steps++;
            Stages!.SetProgress(steps * 20, animate: true, keepProgress: false);
            // This bar goes up by 40 per click towards 120, and the single bar by 20 towards 60,
            // so both reach their end with the third click.
            Equal!.SetProgress(steps * 40, animate: true, keepProgress: true);
            Step!.Run(Step.ShowAnimation(0, before, steps * 20, 60));
        }
    }
}
