#pragma once

// How the request queue reaches the loading overlay without knowing its class.
class CommonInterface {
public:
    static CommonInterface* getLoadingDelegate() { return s_loadingDelegate; }
    static void setLoadingDelegate(CommonInterface* delegate) { s_loadingDelegate = delegate; }

    virtual void show() = 0;
    virtual void hide() = 0;

protected:
    ~CommonInterface()
    {
        if (s_loadingDelegate == this)
            s_loadingDelegate = nullptr;
    }

private:
    static inline CommonInterface* s_loadingDelegate = nullptr;
};
