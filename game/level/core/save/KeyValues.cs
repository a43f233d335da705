/*
 * Pairs a key, such as a level's name or an item's number, with what is recorded for it. Setting a
 * number in a copied entry leaves the list unchanged, whereas adding to its inner list reaches
 * both.
 */
namespace Zeza_Common;

// The entries of the levels' records: values, copied into their lists.

public struct JSONIntKeyListValue { public int key; public List<int> values; }
public struct JSONIntKeyIntValue { public int key; public int value; }
public struct JSONIntKeyJSONListValue { public int key; public List<JSONIntKeyIntValue> listValues; }
public struct JSONHint { public string key; public List<int> values; }
public struct JSONHiddenGameHintData { public string key; public List<JSONIntKeyListValue> listValues; }
public struct JSONSilverManagerData { public string key; public List<int> values; }
public struct JSONLevelTimer { public string key; public float value; }
public struct JSONStepUnderWay { public string kind; public int id; public int part; }
