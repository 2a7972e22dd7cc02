// Makes SDL take the mouse for what KIND names, by changing what X11 tells it of devices and events.
#define _GNU_SOURCE
#include <X11/extensions/XInput2.h>
#include <dlfcn.h>
#include <string.h>

enum { stylus, touch };

static void *(*find)(void *, const char *);
static XIDeviceInfo *(*query_devices)(Display *, int, int *);
static Bool (*get_data)(Display *, XGenericEventCookie *);

// A screen has touches instead of its second axis; on a stylus that measures pressure.
static XIDeviceInfo *query(Display *display, int id, int *count)
{
    XIDeviceInfo *devices = query_devices(display, id, count);
    for (XIDeviceInfo *device = devices; device && device < devices + *count; device++)
        for (int i = 0; device->use == XISlavePointer && i < device->num_classes; i++) {
            XIValuatorClassInfo *axis = (void *)device->classes[i];
            if (axis->type != XIValuatorClass || axis->number != 1)
                continue;
            if (KIND == touch)
                *(XITouchClassInfo *)axis = (XITouchClassInfo){ XITouchClass, axis->sourceid, XIDirectTouch, 10 };
            else
                axis->label = XInternAtom(display, "Abs Pressure", False);
        }
    return devices;
}

// A finger is felt from press to release, and told of once.
static Bool get(Display *display, XGenericEventCookie *event)
{
    static int touches;
    if (!get_data(display, event))
        return False;
    if (KIND != touch || event->evtype < XI_ButtonPress || event->evtype > XI_Motion)
        return True;
    XIDeviceEvent *report = event->data;
    int told = 0;
    if (report->deviceid != report->sourceid) {
        told = event->evtype == XI_ButtonPress ? XI_TouchBegin : !touches ? 0 : event->evtype == XI_Motion ? XI_TouchUpdate : XI_TouchEnd;
        touches = told == XI_TouchBegin || told == XI_TouchUpdate;
    }
    event->evtype = report->evtype = told;
    return True;
}

// SDL looks up by name whatever it calls.
void *dlsym(void *library, const char *name)
{
    if (!find)
        find = dlvsym(RTLD_NEXT, "dlsym", "GLIBC_2.34");
    void *found = find(library, name);
    if (found && !strcmp(name, "XIQueryDevice")) {
        query_devices = found;
        return query;
    }
    if (found && !strcmp(name, "XGetEventData")) {
        get_data = found;
        return get;
    }
    return found;
}
