namespace Zeza.Engine;

/// <summary>How a syllable begins.</summary>
enum Onset { None, Hum, Glide, Stop, Breath }

/// <summary>What a phrase does at its end.</summary>
enum Ending { None, Comma, Fall, Rise, Call, Trail }

/// <summary>One syllable of a murmured line.</summary>
/// <param name="Vowel">One of a, e, i, o, u by number.</param>
/// <param name="Weight">How long it is, 1 for most.</param>
/// <param name="Ending">Anything but None: a phrase ends with it.</param>
readonly record struct Syllable(Onset Onset, int Vowel, float Weight, bool WordStart, Ending Ending);
