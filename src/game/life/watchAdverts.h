#pragma once

// Machine players see no panels: what so many adverts bring comes at once.
void watchAdverts(int count);
