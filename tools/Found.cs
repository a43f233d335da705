namespace Zeza.Tools;

/// <summary>Finds what each mini game brings to the tools in files of its own.</summary>
internal static class Found
{
    /// <summary>One of every class that derives from this one.</summary>
    public static IEnumerable<T> All<T>() =>
        typeof(Found).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).Select(type => (T)Activator.CreateInstance(type)!);
}
