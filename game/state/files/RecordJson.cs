using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Orun_Plix;

/// <summary>How a record reads as JSON: its public fields, in the order in which they are declared.</summary>
public static class RecordJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = JsonTypeInfoResolver.Combine(KnownRecords.Default, new DefaultJsonTypeInfoResolver())
            .WithAddedModifier(KeepFieldsOnly).WithAddedModifier(KeepWhatIsMissing).WithAddedModifier(RefuseHalfEntries).WithAddedModifier(NameChapters),
    };

    static void KeepFieldsOnly(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is PropertyInfo) type.Properties.RemoveAt(i);
    }

    // An older file may know less: nothing of a field, or an array with fewer places. What a new record has stays there.
    static void KeepWhatIsMissing(JsonTypeInfo type)
    {
        foreach (var field in type.Properties)
        {
            if (type.Type.IsValueType || field.PropertyType.IsValueType || field is not { Get: { } get, Set: { } set }) continue;
            field.Set = (record, value) =>
            {
                var own = get(record);
                if (value is Array known && own is Array places && known.Length < places.Length) known.CopyTo(places, 0);
                else set(record, value ?? own);
            };
        }
    }

    // An entry of a list has no defaults to fall back on.
    static void RefuseHalfEntries(JsonTypeInfo type)
    {
        if (!type.Type.IsValueType || type.Kind != JsonTypeInfoKind.Object) return;
        var needed = type.Properties.Where(field => !field.PropertyType.IsValueType && !field.IsSetNullable).ToArray();
        type.OnDeserialized = entry =>
        {
            if (Array.Find(needed, field => field.Get!(entry) is null) is { } missing) throw new JsonException($"An entry has no {missing.Name}.");
        };
    }

    // A chapter's fields stand in the level record itself, with the chapter's name before their own.
    static void NameChapters(JsonTypeInfo type)
    {
        if (type.Type != typeof(LevelData)) return;
        var fields = type.Options.GetTypeInfo(typeof(ChapterProgress)).Properties;
        for (var i = 0; i < UTF.Chapter.All.Length; i++)
            foreach (var field in fields)
            {
                var index = i;
                var named = type.CreateJsonPropertyInfo(field.PropertyType, (EnumLevelCategory)i + field.Name);
                named.Get = record => field.Get!(((LevelData)record).Chapters[index]);
                named.Set = (record, value) => field.Set!(((LevelData)record).Chapters[index], value);
                type.Properties.Add(named);
            }
    }
}
