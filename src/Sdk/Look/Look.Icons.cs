/*
 * Defines icons as path strings and draws them in white, so that they can be tinted. Each property
 * passes its path to Lines or Solid, which obtains the sprite from Brush.Shared under a prefixed
 * property name. Lines also records the path in a dictionary. OnButton looks it up there by the
 * name of the sprite, to draw the same icon again with a finer line for the minimalist style.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>
    /// White icons, drawn on a grid of 48 units. <see cref="Art"/> tints them in the colour <see cref="Ink"/>.
    /// </summary>
    public static class Icons
    {
        const float Grid = 48;
        const float Weight = 5.2f;
        const float FineWeight = 3.2f;
        /// <summary>
        /// Starts the shared name of each icon and its key in the dictionary of paths. Sprites that
        /// are not icons must not have names that start with it, because Has checks nothing else.
        /// </summary>
        const string Prefix = "Icon";

        /// <summary>
        /// Maps a prefixed name such as "IconBack" to its path. An entry is written when the
        /// property is read, so an icon has none before its first use.
        /// </summary>
        static readonly Dictionary<string, string> paths = [];

        /// <summary>Whether the sprite is one of these icons.</summary>
        internal static bool Has(Sprite sprite) => sprite.Name.StartsWith(Prefix, StringComparison.Ordinal);

        /// <summary>
        /// Cuts off the first four characters without checking them, so "IconBack" becomes "Back".
        /// Call it only for sprites that Has accepts.
        /// </summary>
        internal static string NameOf(Sprite icon) => icon.Name[Prefix.Length..];

        /// <summary>Creates an icon for a button or tab. Most icons have finer lines in the minimalist style.</summary>
        internal static SceneObject OnButton(Sprite icon)
        {
            const int size = 60;
            var sign = Art(icon, "Icon").Size(size, size);
            // Icons made by Solid, such as Play, have no recorded path and look the same in both
            // styles.
            if (!paths.TryGetValue(icon.Name, out var path)) return sign;

            // The suffix keeps the fine version apart from the regular one, for example
            // "IconBackFine" beside "IconBack".
            var fineIcon = Brush.Shared($"{icon.Name}Fine", path, static path => Sprite.Draw(size, size, canvas =>
            {
                // Fits the grid to the larger image: 60 / 48 = 1.25. This also scales the line,
                // from 3.2 to 4 units.
                canvas.Scale(size / Grid);
                canvas.Line(path, FineWeight, SKColors.White);
            }));
            // Add must run first, because it assigns the component whose image field Get then
            // fills.
            sign.Add(out VisualStateIconMinimalist style).Get(out style.image);
            style.styles = [new() { key = IconStyleType.Minimalist, setting = new() { image = fineIcon } }];
            return sign;
        }

        public static Sprite Back => Lines("M29 11L16 24L29 37");
        public static Sprite Down => Lines("M11 18L24 31L37 18");
        public static Sprite Forward => Lines("M19 11L32 24L19 37");
        public static Sprite Menu => Lines("M9 17H39M9 31H39");
        public static Sprite Close => Lines("M13 13L35 35M35 13L13 35");
        public static Sprite Plus => Lines("M24 10V38M10 24H38");
        public static Sprite Minus => Lines("M10 24H38");
        public static Sprite Check => Lines("M10 25L20 35L38 14");
        public static Sprite ArrowRight => Lines("M8 24H39M28 13L39 24L28 35");
        public static Sprite ArrowUp => Lines("M24 40V9M13 20L24 9L35 20");
        public static Sprite Home => Lines("M7 25L24 9L41 25M12 21V39H36V21");
        /// <summary>A square that is divided into four.</summary>
        public static Sprite Classic => Lines("M9 9H39V39H9ZM24 9V39M9 24H39");
        /// <summary>A calendar page.</summary>
        public static Sprite Daily => Lines("M8 12H40V40H8ZM17 7V16M31 7V16");
        /// <summary>
        /// The same page as Daily, with an extra line at height 22 that separates its header.
        /// </summary>
        public static Sprite Calendar => Lines("M8 12H40V40H8ZM17 7V16M31 7V16M8 22H40");
        public static Sprite Plants =>
            Lines("M24 42V22M24 26C12 26 8 18 8 10C18 10 24 16 24 26ZM24 22C24 14 30 7 40 7C40 16 34 22 24 22Z");
        /// <summary>
        /// Five large arcs form the petals and return to the starting point. The centre is a circle
        /// made of two half arcs, because an arc that ends where it starts would draw nothing.
        /// </summary>
        public static Sprite Flower =>
            Lines("M29.9 15.9A7 7 0 1 1 33.5 27.1A7 7 0 1 1 24 34A7 7 0 1 1 14.5 27.1A7 7 0 1 1 18.1 15.9"
                + "A7 7 0 1 1 29.9 15.9Z"
                + "M28 24A4 4 0 1 1 20 24A4 4 0 1 1 28 24Z");
        /// <summary>Three cells in a row.</summary>
        public static Sprite Row => Lines("M6 17H42V31H6ZM18 17V31M30 17V31");
        public static Sprite Column => Lines("M17 6H31V42H17ZM17 18H31M17 30H31");
        /// <summary>
        /// The side of 34 units is divided by three, 34 / 3 = 11.3, which puts the inner lines at
        /// 18.3 and 29.7.
        /// </summary>
        public static Sprite Box => Lines("M7 7H41V41H7ZM18.3 7V41M29.7 7V41M7 18.3H41M7 29.7H41");
        public static Sprite Figure => Lines("M9 8H23V26H39V40H9Z");
        /// <summary>A row and a column that cross.</summary>
        public static Sprite Combo => Lines("M18 6H30V18H42V30H30V42H18V30H6V18H18Z");
        public static Sprite Flame =>
            Lines("M25 6C26 14 37 18 37 29A13 13 0 0 1 11 29C11 23 15 20 16 14C19 16 21 18 21 21C25 17 26 12 25 6Z");
        public static Sprite Flag => Lines("M12 42V7H37L30 15.5L37 24H12");
        public static Sprite Gem => Lines("M14 9H34L42 19L24 40L6 19ZM6 19H42M17 19L24 40L31 19");
        public static Sprite Restart => Lines("M38 24A14 14 0 1 1 33 13M34 5V14H25");
        public static Sprite Rotate => Lines("M10 24A14 14 0 0 1 36 17M38 8V18H28M38 24A14 14 0 0 1 12 31M10 40V30H20");
        public static Sprite Sound => Lines("M7 19V29H14L23 37V11L14 19ZM31 18Q34 24 31 30M37 12Q44 24 37 36");
        public static Sprite Music =>
            Lines("M17 35V13L38 9V31M17 35A5 5 0 1 1 7 35A5 5 0 1 1 17 35ZM38 31A5 5 0 1 1 28 31A5 5 0 1 1 38 31Z");
        /// <summary>A vibrating phone.</summary>
        public static Sprite Haptics => Lines("M17 9H31V39H17ZM9 17V31M39 17V31M23 33H25");
        public static Sprite Lock => Lines("M11 22H37V40H11ZM16 22V16A8 8 0 0 1 32 16V22M24 29V33");
        public static Sprite Star =>
            Lines("M24 7L29.3 18L41.5 19.7L32.7 28.2L34.9 40.3L24 34.4L13.1 40.3L15.3 28.2L6.5 19.7L18.7 18Z");
        /// <summary>
        /// The dot is a line only half a unit long, so its size depends on the line weight and it
        /// shrinks in the fine version.
        /// </summary>
        public static Sprite Info => Lines("M41 24A17 17 0 1 1 7 24A17 17 0 1 1 41 24ZM24 23V32M24 15.5V16");
        public static Sprite Help =>
            Lines("M41 24A17 17 0 1 1 7 24A17 17 0 1 1 41 24Z"
                + "M19 19.5Q19.5 15 24 15Q29 15 29 19Q29 22 24 24.5V26M24 33V33.5");
        /// <summary>
        /// The outline of the box stops at 12 and 36 on its upper side, which leaves a gap for the
        /// arrow.
        /// </summary>
        public static Sprite Share => Lines("M24 29V7M15 15L24 7L33 15M12 22H9V41H39V22H36");
        public static Sprite Heart =>
            Lines("M24 40C10 31 7 25 7 19C7 13 11 9 16 9C20 9 23 12 24 15"
                + "C25 12 28 9 32 9C37 9 41 13 41 19C41 25 38 31 24 40Z");
        public static Sprite Rocket =>
            Lines("M24 5C31 11 33 18 32 29H16C15 18 17 11 24 5Z"
                + "M16 22L9 30V36L16 33M32 22L39 30V36L32 33M24 36V43M24 17.5V18.5");
        public static Sprite Gift =>
            Lines("M8 16H40V24H8ZM11 24V41H37V24M24 16V41"
                + "M24 16C18 16 14 14 14 10C14 5 22 5 24 16C26 5 34 5 34 10C34 14 30 16 24 16Z");
        public static Sprite Crown => Lines("M9 37H39L42 14L31.5 22L24 9L16.5 22L6 14Z");
        public static Sprite Clock => Lines("M41 24A17 17 0 1 1 7 24A17 17 0 1 1 41 24ZM24 14V24L31 29");
        public static Sprite Bell => Lines("M12 34C14 30 13 25 13 20A11 11 0 0 1 35 20C35 25 34 30 36 34ZM21 41H27");
        public static Sprite Globe =>
            Lines("M41 24A17 17 0 1 1 7 24A17 17 0 1 1 41 24ZM7 24H41M24 7C15 17 15 31 24 41C33 31 33 17 24 7Z");
        public static Sprite Copy => Lines("M18 18H40V40H18ZM30 18V8H8V30H18");
        public static Sprite Camera => Lines("M7 15H16L19 9H29L32 15H41V38H7ZM31 26A7 7 0 1 1 17 26A7 7 0 1 1 31 26Z");
        public static Sprite Trash => Lines("M8 14H40M18 14V8H30V14M12 14L14 41H34L36 14M21 22V33M27 22V33");
        public static Sprite Mail => Lines("M7 12H41V37H7ZM8 14L24 27L40 14");
        public static Sprite Pause => Lines("M17 11V37M31 11V37");
        public static Sprite Play => Solid("M16 10L38 24L16 38Z");

        /// <summary>
        /// The compiler supplies the name of the calling property, so renaming a property also
        /// changes the name of its sprite and the result of NameOf.
        /// </summary>
        static Sprite Lines(string path, [CallerMemberName] string name = "")
        {
            // Runs on each read of the property, outside the drawing callback, so OnButton finds
            // the path of any line icon it receives. Further reads write the same value again.
            paths[Prefix + name] = path;
            return Brush.Shared(Prefix + name, path, static path => Sprite.Draw(
                Grid, Grid, canvas => canvas.Line(path, Weight, SKColors.White)));
        }

        /// <summary>
        /// Does not record the path, so OnButton adds no fine version.
        /// </summary>
        static Sprite Solid(string path, [CallerMemberName] string name = "") =>
            Brush.Shared(Prefix + name, path, static path => Sprite.Draw(Grid, Grid, canvas =>
            {
                canvas.Fill(path, SKColors.White);
                // The line follows the edge of the filled shape, so half its weight, 2.6 units,
                // lies outside and enlarges the shape.
                canvas.Line(path, Weight, SKColors.White);
            }));
    }
}
