#pragma once

class Object;

// Another one like this live object and all its parts, as they are now: what their components list as fields
// comes along with what code has changed since, such as texts, pictures and colours. Fields that mean a part
// of the original mean that part of the copy. Handlers of buttons stay behind.
Object& copyOf(const Object& original, Object* parent);
