// Named after their arguments in order. A feature's own event types stand beside the feature.

public class IntEvent : SceneEvent<int>;

public class LongEvent : SceneEvent<long>;

public class FloatEvent : SceneEvent<float>;

public class DoubleEvent : SceneEvent<double>;

public class BoolEvent : SceneEvent<bool>;

public class StringEvent : SceneEvent<string>;

public class IntArrEvent : SceneEvent<int[]>;

public class IntListEvent : SceneEvent<List<int>>;

public class StringArrayEvent : SceneEvent<string[]>;

public class StringListEvent : SceneEvent<List<string>>;

public class ObjectListEvent : SceneEvent<List<object?>>;

public class DictionaryEvent : SceneEvent<Dictionary<string, object?>>;

public class DictionaryStringBoolEvent : SceneEvent<Dictionary<string, bool>>;

public class TimeSpanEvent : SceneEvent<TimeSpan>;

public class IntIntEvent : SceneEvent<int, int>;

public class IntBoolEvent : SceneEvent<int, bool>;

public class IntDoubleEvent : SceneEvent<int, double>;

public class IntStringEvent : SceneEvent<int, string>;

public class StringBoolEvent : SceneEvent<string, bool>;

public class StringStringEvent : SceneEvent<string, string>;

public class StringIntEvent : SceneEvent<string, int>;

public class StringDoubleEvent : SceneEvent<string, double>;

public class StringListDoubleEvent : SceneEvent<string, List<double>>;

public class LongStringEvent : SceneEvent<long, string>;

public class StringStringStringEvent : SceneEvent<string, string, string>;

public class StringStringIntEvent : SceneEvent<string, string, int>;

public class StringIntIntEvent : SceneEvent<string, int, int>;

public class IntIntIntIntEvent : SceneEvent<int, int, int, int>;

public class AudioClipEvent : SceneEvent<AudioClip>;

public class TransformEvent : SceneEvent<SceneObject>;

public class ObjectMoveEvent : SceneEvent<SceneObject, float>;

public class ObjectDoubleMoveEvent : SceneEvent<SceneObject, double>;

public class RequestEvent : SceneEvent<Dictionary<string, object?>>;

public class PushDataEvent : SceneEvent<string, int>;

public class StringDataEvent : SceneEvent<string, string>;
